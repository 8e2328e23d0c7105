using System.Diagnostics;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Runs the simulation for players of every skill: once each with a full report, or many times for win rates.</summary>
internal static class PlayerSimulations
{
    private const int Days = 90;
    private const int AtOnce = 4;

    private static readonly int[] Weighings = [1, 30, 60, 90];

    private static IEnumerable<PlayerType> Gamers => from spending in Enum.GetValues<Spending>() from skill in Skill.All select new PlayerType(skill, spending);

    /// <param name="who">Only players whose name begins like this.</param>
    public static void PrintAll(int days = Days, string who = "")
    {
        var watch = Stopwatch.StartNew();
        List<string> heaps = [];
        DrawFaces();
        List<SimulatedPlayer> lives = [.. Gamers.Where(gamer => gamer.Name.StartsWith(who, StringComparison.Ordinal)).Select(static gamer => new SimulatedPlayer(gamer))];
        using (Barrier evenings = new(lives.Count, _ => heaps.Add($"{GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024 / lives.Count:F0} MB")))
        {
            List<Thread> threads = [.. lives.Select(life => new Thread(() => LiveAndBeWeighed(life, days, evenings)))];
            threads.ForEach(static thread => thread.Start());
            threads.ForEach(static thread => thread.Join());
        }
        LifeReport.PrintHeading();
        foreach (var life in lives) new LifeReport(life).PrintRows();
        foreach (var life in lives)
        {
            new LifeReport(life).PrintNotes();
            life.Dispose();
        }
        new Rates("All players", lives).Print(days);
        Console.WriteLine($"\nMemory of a game, collected, on the evenings of days {string.Join(", ", Weighings.Where(day => day <= days))}: "
            + string.Join(", ", heaps));
        Console.WriteLine($"{days} days took {watch.Elapsed.TotalSeconds:F0} s");
    }

    /// <summary>Simulates the first days of each player many times, to average out the random results of the win rate.</summary>
    /// <param name="who">Only players whose name begins like this.</param>
    /// <param name="duels">On each day; without a number a random one.</param>
    public static void PrintRates(int days, int times, string who = "", int? duels = null)
    {
        DrawFaces();
        foreach (var gamer in Gamers.Where(gamer => gamer.Name.StartsWith(who, StringComparison.Ordinal)))
        {
            SimulatedPlayer[] lives = [.. Enumerable.Range(1, times).Select(luck => new SimulatedPlayer(gamer with { Luck = luck }, duels))];
            Parallel.ForEach(lives, new() { MaxDegreeOfParallelism = AtOnce }, life => life.TryLive(days));
            new Rates(gamer.Name, lives).Print(days);
            foreach (var error in lives.SelectMany(static life => life.Diary.Errors.Keys).Distinct()) Console.WriteLine($"  {error}");
            foreach (var life in lives) life.Dispose();
        }
    }

    /// <summary>Simulates only the first ten duels of each player, fought on one day.</summary>
    /// <param name="who">Only players whose name begins like this.</param>
    public static void PrintFirstDuels(int times, string who = "") => PrintRates(days: 1, times, who, Rates.FirstDuels);

    /// <summary>On some days all simulations wait for each other, and the memory of their games is measured together.</summary>
    private static void LiveAndBeWeighed(SimulatedPlayer life, int days, Barrier evenings)
    {
        if (!life.TryLive(days, day => { if (Weighings.Contains(day)) evenings.SignalAndWait(); })) evenings.RemoveParticipant();
    }

    /// <summary>One simulation draws the portraits for all, as they would wait for each other.</summary>
    private static void DrawFaces()
    {
        using SimulatedPlayer first = new(new(Skill.All[0], Spending.Frugal));
        first.TryLive(1);
    }
}
