using System.Globalization;
using Farshot.Benchmarks;
using Farshot.Benchmarks.Simulation;
using Farshot.Game.App.Quality;

const string Usage = """
    dotnet run --project tests/Benchmarks -c Release [-- WHAT]
      nothing                  frame times and memory, compared with our limits
    balance, simulated without fights:
      career                   win rates and income on the ladder for players of different skill
      life [DAYS [WHO]]        the first ninety days of each kind of player, with everything that the menus offer
      rates DAYS TIMES [WHO]   win rates in the first days, over so many players: the average, the worst day and the worst player
      first TIMES [WHO]        win rates of the first ten duels, fought on one day, over so many players
      tournaments              points of a win in each action tournament, and the wins that its rewards take
    balance, with real duels:
      duels N                  plays N duels, from the lobby to the result, and reports all errors
      habit N                  win rate of N players who never aim
      cup N                    hit rates in each round of the Ring Cup, in N shots
      pace N                   the player's waiting time between two shots, in N duels
    frame times and memory:
      window [PICTURE]         a real window from the start to the first hit, with a picture quality such as "Low"
      ring                     the same in a round of the Ring Cup
      stages                   the longest frames in a real window: lobby, search, duel, result, next search
      session N [PICTURE]      memory after N rounds through duels and menus
      screens [NAME]           cost of opening each screen, or those whose name begins so
      screens window NAME [FOLDER]   the same with the drawing; saves pictures
      rest [NAME [FOLDER]]     CPU time for a frame of each open screen; saves pictures
    errors:
      kill N                   kills N games each while they save, open chests and end duels, damages N saves, and checks what is left
      kill duels N             kills only games that end duels
      taps N [SEED]            taps N random elements of the whole game with some restarts, and reports errors and losses
    sound:
      mix FILE                 records the sounds of some duels for art/sound/mix.py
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
        PlayerSimulations.PrintAll(Number(days));
        return;
    case ["life", var days, var who]:
        PlayerSimulations.PrintAll(Number(days), who);
        return;
    case ["rates", var days, var times]:
        PlayerSimulations.PrintRates(Number(days), Number(times));
        return;
    case ["rates", var days, var times, var who]:
        PlayerSimulations.PrintRates(Number(days), Number(times), who);
        return;
    case ["first", var times]:
        PlayerSimulations.PrintFirstDuels(Number(times));
        return;
    case ["first", var times, var who]:
        PlayerSimulations.PrintFirstDuels(Number(times), who);
        return;
    case ["tournaments"]:
        Tournaments.Print();
        return;
    case ["duels", var duels]:
        Soak.Run(Number(duels));
        return;
    case ["habit", var players]:
        FixedAnglePlayer.Run(Number(players));
        return;
    case ["cup", var shots]:
        RingAim.Run(Number(shots));
        return;
    case ["pace", var duels]:
        TurnDuration.Run(Number(duels));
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
        Session.Run(Number(rounds), PictureChoice.Low);
        return;
    case ["session", var rounds, var picture]:
        Session.Run(Number(rounds), Enum.Parse<PictureChoice>(picture));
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
        Environment.ExitCode = MonkeyTest.Run(Number(taps), seed: 1) ? 0 : 1;
        return;
    case ["taps", var taps, var seed]:
        Environment.ExitCode = MonkeyTest.Run(Number(taps), Number(seed)) ? 0 : 1;
        return;
    case ["kill", "duels", var runs]:
        Environment.ExitCode = DuelCrashTest.KillAndLook(Number(runs)) ? 0 : 1;
        return;
    case ["kill", var runs]:
        var kills = Number(runs);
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

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
