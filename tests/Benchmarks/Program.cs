using System.Globalization;
using Farshot.Benchmarks;
using Farshot.Benchmarks.Simulation;
using Farshot.Game.App.Quality;

const string Usage = """
    dotnet run --project tests/Benchmarks -c Release [-- WHAT]
      nothing           frame times and memory, against our limits
      career            win rates and income of players of different skill on the ladder, calculated
      life [DAYS [WHO]] their first ninety days, with everything that the menus offer
      rates DAYS TIMES [WHO]  how often they win and are hit in their first days, lived so many times; the worst day and player beside the average
      first TIMES [WHO] how often they win each of their first ten duels, fought on one day, lived so many times
      tournaments       what a win is worth in each action tournament, and how many wins its rewards take
      duels N           plays N duels, from the lobby to the result, and reports all errors
      habit N           the win rate of N players who never aim
      pace N            the player's waiting time between two shots, in N duels
      window [PICTURE]  the frames of a real window, for example with the picture "Low"
      ring              the same in the ring of a cup
      stages            the longest frames of each stage in a real window: lobby, search, duel, result, next search
      session N         what so many rounds through duels and menu leave in the memory of a window; "session N High" with that picture
      screens [NAME]    what it costs to open each, or those whose name begins so; "screens window NAME [FOLDER]" draws them for real, and saves pictures
      rest [NAME [FOLDER]]  the processor's work for a frame of each open screen, in a window; saves pictures
      mix FILE          writes down what is heard in some duels, for art/sound/mix.py
      kill N            kills so many games that save, that open chests and that end duels, damages the saves of a career as often, and looks at what is left
      kill duels N      kills only games that end duels
      taps N [SEED]     taps so many random elements of the whole game, starts it again now and then, and tells errors and losses
    """;
switch (args)
{
    case ["career"]:
        Career.PrintAll();
        return;
    case ["life"]:
        PlayerSimulations.PrintAll();
        return;
    case ["life", var days]:
        PlayerSimulations.PrintAll(int.Parse(days, CultureInfo.InvariantCulture));
        return;
    case ["life", var days, var who]:
        PlayerSimulations.PrintAll(int.Parse(days, CultureInfo.InvariantCulture), who);
        return;
    case ["rates", var days, var times]:
        PlayerSimulations.PrintRates(int.Parse(days, CultureInfo.InvariantCulture), int.Parse(times, CultureInfo.InvariantCulture));
        return;
    case ["rates", var days, var times, var who]:
        PlayerSimulations.PrintRates(int.Parse(days, CultureInfo.InvariantCulture), int.Parse(times, CultureInfo.InvariantCulture), who);
        return;
    case ["first", var times]:
        PlayerSimulations.PrintFirstDuels(int.Parse(times, CultureInfo.InvariantCulture));
        return;
    case ["first", var times, var who]:
        PlayerSimulations.PrintFirstDuels(int.Parse(times, CultureInfo.InvariantCulture), who);
        return;
    case ["tournaments"]:
        Tournaments.Print();
        return;
    case ["duels", var duels]:
        Soak.Run(int.Parse(duels, CultureInfo.InvariantCulture));
        return;
    case ["habit", var players]:
        FixedAnglePlayer.Run(int.Parse(players, CultureInfo.InvariantCulture));
        return;
    case ["pace", var duels]:
        TurnDuration.Run(int.Parse(duels, CultureInfo.InvariantCulture));
        return;
    case ["rest"]:
        Screens.RunAtRest("", null);
        return;
    case ["rest", var which]:
        Screens.RunAtRest(which, null);
        return;
    case ["rest", var which, var folder]:
        Screens.RunAtRest(which, Directory.CreateDirectory(folder).FullName);
        return;
    case ["mix", var file]:
        AudioRecording.Write(file);
        return;
    case ["window"]:
        InWindow.Run(PictureChoice.Automatic);
        return;
    case ["window", var picture]:
        InWindow.Run(Enum.Parse<PictureChoice>(picture));
        return;
    case ["ring"]:
        InWindow.Run(PictureChoice.Automatic, isInRing: true);
        return;
    case ["stages"]:
        Stages.Run();
        return;
    case ["session", var rounds]:
        Session.Run(int.Parse(rounds, CultureInfo.InvariantCulture), PictureChoice.Low);
        return;
    case ["session", var rounds, var picture]:
        Session.Run(int.Parse(rounds, CultureInfo.InvariantCulture), Enum.Parse<PictureChoice>(picture));
        return;
    case ["screens"]:
        Screens.Run();
        return;
    case ["screens", var which]:
        Screens.Run(which);
        return;
    case ["screens", "window", var which]:
        Screens.Run(which, isInWindow: true);
        return;
    case ["screens", "window", var which, var folder]:
        Screens.Run(which, isInWindow: true, Directory.CreateDirectory(folder).FullName);
        return;
    case ["saving", var folder]:
        SaveCrashTest.SaveForEver(folder);
        return;
    case ["opening", var folder]:
        ChestCrashTest.OpenForEver(folder);
        return;
    case ["fighting", var folder]:
        DuelCrashTest.FightForEver(folder);
        return;
    case ["taps", var taps]:
        Environment.ExitCode = MonkeyTest.Run(int.Parse(taps, CultureInfo.InvariantCulture), seed: 1) ? 0 : 1;
        return;
    case ["taps", var taps, var seed]:
        Environment.ExitCode = MonkeyTest.Run(int.Parse(taps, CultureInfo.InvariantCulture), int.Parse(seed, CultureInfo.InvariantCulture)) ? 0 : 1;
        return;
    case ["kill", "duels", var runs]:
        Environment.ExitCode = DuelCrashTest.KillAndLook(int.Parse(runs, CultureInfo.InvariantCulture)) ? 0 : 1;
        return;
    case ["kill", var runs]:
        var kills = int.Parse(runs, CultureInfo.InvariantCulture);
        Environment.ExitCode =
            SaveCrashTest.KillAndLook(kills) & ChestCrashTest.KillAndLook(kills) & DuelCrashTest.KillAndLook(kills) & DamagedSaves.DamageAndLook(kills) ? 0 : 1;
        return;
    case not []:
        Console.WriteLine(Usage);
        Environment.ExitCode = 2;
        return;
}
Table table = new();
DuelStep.Run(table);
InterfaceFrame.Run(table);
WholeDuel.Run(table);
table.Print();
