using System.Diagnostics;
using System.Globalization;
using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Newtonsoft.Json.Linq;

namespace Farshot.Benchmarks;

/// <summary>
/// Crash test of the duels: kills a game in which duels are constantly won or lost, each time at a random moment. At the next start,
/// the duels and their money must match, and nothing may be missing that a result screen or the event file had reported.
/// </summary>
internal static class DuelCrashTest
{
    private const double SecondsBetweenDuels = 0.1;
    private const int MillisecondsBetweenFrames = 10;
    private const double SecondsToResult = 1; // minimum time from the end of a duel to its result screen

    /// <summary>The process to be killed. It first prints the state that it has found, then the money on every result.</summary>
    public static void FightForEver(string path)
    {
        using GameHost host = new(TimeProvider.System, new Silence(), data: new(path));
        host.Install(GameScope.Install, static services => services.Add<Ledger>());
        var (ledger, games, money) = (host.Services.Get<Ledger>(), host.Services.Get<GameplayManager>(), host.Services.Get<InventoryManager>().MoneyWallet);
        var (ladder, results) = (host.Services.Get<TournamentsManager>(), host.Services.Get<LadderResults>());
        if (ledger.SaveData.Games == 0) ledger.SaveData.Money = money.Balance;
        Console.WriteLine($"{games.GlobalGamesPlayed} {ledger.SaveData.Games} {money.Balance} {ledger.SaveData.Money}");
        using ManualResetEventSlim pause = new();
        Queue<(double At, long Money)> toShow = [];
        var (clock, next, last) = (Stopwatch.StartNew(), 0.0, 0.0);
        while (clock.Elapsed < TimeSpan.FromMinutes(1))
        {
            var now = clock.Elapsed.TotalSeconds;
            if (now >= next)
            {
                host.Loop.Enter(Fight);
                toShow.Enqueue((now + SecondsToResult, money.Balance));
                next = now + SecondsBetweenDuels;
            }
            while (toShow.TryPeek(out var shown) && shown.At <= now) Console.WriteLine(toShow.Dequeue().Money);
            host.Loop.Step(now - last);
            last = now;
            pause.Wait(MillisecondsBetweenFrames);
        }

        void Fight()
        {
            var match = ladder.ComputeTemporaryLevelInfo();
            var isWon = host.Services.Get<RandomSource>().Range(0, 2) == 0;
            ladder.TryFinishMatch(match, isWon);
            host.Services.Get<ILevelAnalytics>().FinishLevel(match.ArenaId, isWon);
            if (isWon) results.Win(match, healthLeft: 100, shots: 1, Placements.BattleFinish);
            else results.Lose(match);
            (ledger.SaveData.Games, ledger.SaveData.Money) = (ledger.SaveData.Games + 1, money.Balance);
            ledger.Save();
        }
    }

    /// <summary>Returns whether everything reported to the player was saved.</summary>
    public static bool KillAndLook(int runs)
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        Random random = new(1);
        var (wrong, duels, promised) = (0, 0L, 0L);
        for (var run = 0; run <= runs; run++)
        {
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["fighting", folder]) { RedirectStandardOutput = true })!;
            var found = Array.ConvertAll(game.StandardOutput.ReadLine()!.Split(' '), static number => long.Parse(number, CultureInfo.InvariantCulture));
            duels = found[0];
            if (found[0] != found[1] || found[2] != found[3] || found[2] < promised)
            {
                wrong++;
                Console.WriteLine($"{found[0]} duels of {found[1]}, {found[2]} money of {found[3]}; {promised} were promised");
            }
            game.WaitForExit(random.Next(1000, 2500));
            game.Kill();
            var shown = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
            game.WaitForExit();
            promised = Math.Max(shown.Length > 1 ? long.Parse(shown[^2], CultureInfo.InvariantCulture) : 0, MoneyInEvents(folder)); // the last one may be torn
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{runs} killed games with {duels} duels: {wrong} times something was missing that the player had been told");
        return wrong == 0;
    }

    /// <summary>The player's money according to the last complete line about it; 0 if the game was killed before its first event.</summary>
    private static long MoneyInEvents(string folder)
    {
        var file = Path.Combine(folder, "events.jsonl");
        if (!File.Exists(file)) return 0;
        var lines = File.ReadAllText(file).Split('\n')[..^1];
        return lines.Reverse().Where(static line => line.Contains("item_transaction")).Select(JObject.Parse)
            .FirstOrDefault(static line => (string?)line["itemName"] == "Money")?.Value<long>("balance") ?? 0;
    }

    private sealed class Ledger(DatabaseManager database) : TypedSaveManager<Ledger.Record>(database)
    {
        protected override string Key => "Ledger";

        public sealed class Record
        {
            public int Games { get; set; }
            public long Money { get; set; }
        }
    }

    private sealed class Silence : ILogSink
    {
        public void Write(LogLevel level, string text, Exception? error) { }
    }
}
