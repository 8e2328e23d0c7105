using System.Diagnostics;
using System.Globalization;
using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;

namespace Farshot.Benchmarks;

/// <summary>
/// Crash test of the chests: kills a game that constantly gives and opens chests, each time at a random moment. Each chest contains
/// one gem: at the next start, the gems and the waiting chests must add up to exactly the number of chests given.
/// </summary>
internal static class ChestCrashTest
{
    private const string OneGem = """{ "Version": "9.0.0.0", "JsonText": { "_R": [{ "K": "", "V": [{ "A": [{ "K": 1, "V": 1 }], "B": [{ "K": 2, "V": { "K": 1, "V": "1" } }] }] }] } }""";

    /// <summary>The process to be killed. It first prints the state that it has found.</summary>
    public static void OpenForEver(string path)
    {
        using GameHost host = new(TimeProvider.System, new Silence(), data: new(Path.Combine(path, "saves")));
        host.Install(GameScope.Install, services =>
        {
            services.Add(new SettingsFolders(path));
            services.Add(new Glance());
            services.Add<Ledger>();
        });
        var (ledger, inventory, waiting) = (host.Services.Get<Ledger>(), host.Services.Get<InventoryManager>(), host.Services.Get<NotClaimedCases>());
        Console.WriteLine($"{ledger.SaveData.Given} {inventory.GemsWallet.Balance} {waiting.SaveData.Values.Sum()}");
        var (rewards, database) = (host.Services.Get<IRewardsManager>(), host.Services.Get<DatabaseManager>());
        var saving = Task.CompletedTask;
        host.Loop.Enter(host.Services.Get<GameStateManager>().TriggerMainMenuEntered);
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < TimeSpan.FromMinutes(1);)
        {
            host.Loop.Enter(() =>
            {
                if (waiting.SaveData.Count == 0) Give();
                if (saving.IsCompleted) saving = database.FlushPendingAsync(); // it is nearly always killed while writing
            });
            host.Loop.Step(1 / 60d);
        }

        void Give()
        {
            var chests = host.Services.Get<RandomSource>().Range(1, 9);
            ledger.SaveData.Given += chests;
            ledger.Save();
            rewards.TryReceive(new CasesGroupReward("Silver Chest", chests), new("Test"));
        }
    }

    /// <summary>Returns whether nothing was lost or paid twice.</summary>
    public static bool KillAndLook(int runs)
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        File.WriteAllText(Path.Combine(folder, $"{nameof(ChestsRemoteConfigs)}.json"), OneGem);
        Random random = new(1);
        var (wrong, given) = (0, 0);
        for (var run = 0; run <= runs; run++)
        {
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["opening", folder]) { RedirectStandardOutput = true })!;
            var found = Array.ConvertAll(game.StandardOutput.ReadLine()!.Split(' '), static number => int.Parse(number, CultureInfo.InvariantCulture));
            given = found[0];
            if (given != found[1] + found[2])
            {
                wrong++;
                Console.WriteLine($"Of {given} chests {found[1]} were opened and {found[2]} wait");
            }
            game.WaitForExit(random.Next(0, 400) + (given == 0 ? 2000 : 0)); // the first chests take a while, above all on a busy machine
            game.Kill();
            game.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{runs} killed games with {given} chests: {wrong} times some were lost or paid twice");
        return wrong == 0 && given > 0; // a game that gives no chest proves nothing
    }

    private sealed class Ledger(DatabaseManager database) : TypedSaveManager<Ledger.Record>(database)
    {
        protected override string Key => "Ledger";

        public sealed class Record
        {
            public int Given { get; set; }
        }
    }

    /// <summary>Shows each chest for a moment.</summary>
    private sealed class Glance : ICasesPresentation
    {
        public Task Show(OpenedCase opened) => Wait.NextFrame();
    }

    private sealed class Silence : ILogSink
    {
        public void Write(LogLevel level, string text, Exception? error) { }
    }
}
