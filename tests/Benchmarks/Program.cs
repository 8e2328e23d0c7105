using System.Globalization;
using Farshot.Benchmarks;
using Farshot.Game.App.Quality;

// The figures that we hold ourselves to. Run with: dotnet run -c Release --project tests/Benchmarks
// With "career" behind it, it tells instead how players of different skill fare on the ladder, by the numbers;
// with "life", how they live through ninety days, with everything that the menus offer;
// with "rates 7 20", how often they win in the first seven days of twenty such lives;
// with "duels 1000", how they do when every duel is really fought;
// with "habit 4", how so many fare who never aim; with "window Low", how the frames of a real window do, with "ring" those of a cup;
// with "pace 30", how long one waits in so many duels until he may aim again;
// with "mix FILE" it writes down what is heard in some duels, for art/sound/mix.py;
// with "kill 500" it kills so many saving games, and as many that open chests, and looks at their files.
switch (args)
{
    case ["career"]:
        Career.PrintAll();
        return;
    case ["life"]:
        Life.PrintAll();
        return;
    case ["life", var days]:
        Life.PrintAll(int.Parse(days, CultureInfo.InvariantCulture));
        return;
    case ["life", var days, var who]:
        Life.PrintAll(int.Parse(days, CultureInfo.InvariantCulture), who);
        return;
    case ["rates", var days, var times]:
        Life.PrintRates(int.Parse(days, CultureInfo.InvariantCulture), int.Parse(times, CultureInfo.InvariantCulture));
        return;
    case ["duels", var duels]:
        Soak.Run(int.Parse(duels, CultureInfo.InvariantCulture));
        return;
    case ["habit", var players]:
        Habit.Run(int.Parse(players, CultureInfo.InvariantCulture));
        return;
    case ["pace", var duels]:
        Pace.Run(int.Parse(duels, CultureInfo.InvariantCulture));
        return;
    case ["mix", var file]:
        Mix.Write(file);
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
    case ["saving", var folder]:
        KilledRuns.SaveForEver(folder);
        return;
    case ["opening", var folder]:
        KilledChests.OpenForEver(folder);
        return;
    case ["kill", var runs]:
        var kills = int.Parse(runs, CultureInfo.InvariantCulture);
        Environment.ExitCode = KilledRuns.KillAndLook(kills) & KilledChests.KillAndLook(kills) ? 0 : 1;
        return;
}
Table table = new();
DuelStep.Run(table);
InterfaceFrame.Run(table);
WholeDuel.Run(table);
table.Print();
