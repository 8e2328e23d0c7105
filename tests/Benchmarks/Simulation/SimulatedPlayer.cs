using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Benchmarks.Simulation;

/// <summary>
/// Simulation of a player's first months in a few minutes: one session a day with some simulated duels, and typical actions in the
/// menus between them. The <see cref="Diary"/> contains the statistics and all errors.
/// </summary>
/// <param name="duels">On each day; without a number a random one.</param>
internal sealed class SimulatedPlayer(PlayerType gamer, int? duels = null) : IDisposable
{
    private const string Memory = "/dev/shm"; // a RAM disk, as ninety days of saves are too much for a real one

    private static readonly string Place = Directory.Exists(Memory) ? Memory : Path.GetTempPath();

    private readonly DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(Place, Path.GetRandomFileName()));
    private readonly Random mood = new(gamer.Seed + gamer.Skill.Name.Length * 2 + (int)gamer.Spending);

    public PlayerType Gamer => gamer;
    public PlayerStatistics Diary { get; } = new();

    public void Dispose() => folder.Delete(recursive: true);

    /// <param name="rest">Called at the end of each day, before the game closes, with the number of the day from 1.</param>
    /// <returns>False if an error has ended the simulation early; see the diary.</returns>
    public bool TryLive(int days, Action<int>? rest = null)
    {
        try
        {
            Live(days, rest);
            return true;
        }
        catch (Exception error)
        {
            Diary.Note($"On day {Diary.Days.Count}: {error}");
            Diary.Days.RemoveAt(Diary.Days.Count - 1);
            return false;
        }
    }

    private void Live(int days, Action<int>? rest)
    {
        DateTimeOffset now = new(2026, 1, 5, 17, 0, 0, TimeSpan.Zero);
        CurrencyAudit ledger = new(folder, Diary);
        for (var day = 1; day <= days; day++)
        {
            Diary.Days.Add(new());
            using (HeadlessGame game = new(seed: gamer.Seed + day, new DataFolder(folder.FullName)) { Delta = 0.1 })
            {
                game.Clock.SetUtcNow(now);
                new SimulatedSession(game, gamer, Diary, ledger, mood).Spend(duels);
                Diary.Today.Save = folder.EnumerateFiles("*.database", SearchOption.AllDirectories).Sum(static file => file.Length);
                rest?.Invoke(day);
            }
            now = now.Date.AddDays(1).AddHours(17 + mood.NextDouble() * 3);
        }
    }
}
