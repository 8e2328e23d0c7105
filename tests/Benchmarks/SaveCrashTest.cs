using System.Diagnostics;
using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Benchmarks;

/// <summary>
/// Crash test of the saves: kills a game that saves constantly, each time at a random moment. Every save must be readable, and none
/// may lack more than the last second.
/// </summary>
internal static class SaveCrashTest
{
    private const int Clients = 6;
    private static readonly TimeSpan MostLost = TimeSpan.FromSeconds(1);

    /// <summary>The process to be killed: it changes all its saves in every frame.</summary>
    public static void SaveForEver(string path)
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog(), data: new(path));
        host.Install(CoreInstaller.Install, services =>
        {
            foreach (var number in Enumerable.Range(0, Clients)) services.Add(scope => new Diary(scope.Get<DatabaseManager>(), number));
        });
        var diaries = host.Services.All<Diary>();
        Console.WriteLine("saving");
        var last = 0d;
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < TimeSpan.FromMinutes(1);)
        {
            foreach (var diary in diaries) diary.Write();
            var now = clock.Elapsed.TotalSeconds;
            host.Loop.Step(now - last);
            last = now;
            Thread.SpinWait(100_000);
        }
    }

    /// <summary>Returns whether every save was readable, and none lacked too much.</summary>
    public static bool KillAndLook(int runs)
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        Random random = new(1);
        var (unreadable, worst) = (0, TimeSpan.Zero);
        for (var run = 0; run < runs; run++)
        {
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["saving", folder]) { RedirectStandardOutput = true })!;
            if (game.StandardOutput.ReadLine() != "saving") throw new InvalidOperationException("The game to be killed did not start.");
            var began = DateTime.UtcNow; // the last save of an earlier process is not this one's loss
            game.WaitForExit(random.Next(50, 1500));
            game.Kill();
            var killed = DateTime.UtcNow;
            game.WaitForExit();
            using HeadlessGame next = new(data: new(folder));
            next.Host.Install(CoreInstaller.Install);
            var database = next.Get<DatabaseManager>();
            for (var diary = 0; diary < Clients; diary++)
            {
                var saved = database.ReceiveRecord<Entry>($"diary{diary}")?.At ?? began;
                var lost = killed - (saved > began ? saved : began);
                if (lost > worst) worst = lost;
            }
            unreadable += next.Errors.Count;
            foreach (var error in next.Errors) Console.WriteLine(error);
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{runs} killed games: {unreadable} unreadable saves, at most {worst.TotalSeconds:0.00} s lost"));
        return unreadable == 0 && worst <= MostLost;
    }

    private sealed class Entry
    {
        public DateTime At { get; set; }
        public string Padding { get; set; } = "";
    }

    private sealed class Diary(DatabaseManager database, int number) : IDatabaseClientString
    {
        private readonly Entry entry = new() { Padding = new('x', 20_000 * number) };

        public string Id => DatabaseKey;
        public string DatabaseKey => $"diary{number}";
        public string GetData() => JsonConvert.SerializeObject(entry);

        public void Write()
        {
            entry.At = DateTime.UtcNow;
            database.Provide(this);
        }
    }
}
