/*
 * Runs whole simulated lives of players and prints what came of them, in two ways. PrintAll gives
 * each gamer one life on a thread of its own, and a Barrier halts them together on chosen evenings
 * to measure the heap. PrintRates runs many lives per gamer, a few at a time, and pools their
 * diaries into percentages. Both play one throwaway day before any parallel work starts, and read
 * the diaries only once the lives have ended.
 */
using System.Diagnostics;

namespace Farshot.Benchmarks.Lives;

/// <summary>Has players of every skill live their first months: each once with all that is worth telling, or many times to count their wins.</summary>
internal static class Lives
{
    private const int Days = 90;
    private const int AtOnce = 4;
    private const int FirstDuels = 16;

    private static readonly int[] Weighings = [1, 30, 60, 90];

    private static IEnumerable<Gamer> Gamers => from isEager in new[] { true, false } from skill in Skill.All select new Gamer(skill, isEager);

    /// <param name="who">Only those whose name begins like that.</param>
    public static void PrintAll(int days = Days, string who = "")
    {
        var watch = Stopwatch.StartNew();
        List<string> heaps = [];
        DrawFaces();
        List<Life> lives = [.. Gamers.Where(gamer => gamer.Name.StartsWith(who, StringComparison.Ordinal)).Select(static gamer => new Life(gamer))];
        // The barrier runs this action once per meeting, while the lives still taking part are
        // held, so the list needs no lock.
        using (Barrier evenings = new(lives.Count, _ => heaps.Add($"{GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024 / lives.Count:F0} MB")))
        {
            // Each life needs a thread of its own: were fewer running than the barrier expects,
            // they would wait forever for those not yet started.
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
        Console.WriteLine($"\nMemory of a game, collected, on the evenings of days {string.Join(", ", Weighings.Where(day => day <= days))}: "
            + string.Join(", ", heaps));
        Console.WriteLine($"{days} days took {watch.Elapsed.TotalSeconds:F0} s");
    }

    /// <summary>Lives the first days of each player many times: how often he wins is then no matter of luck.</summary>
    public static void PrintRates(int days, int times)
    {
        DrawFaces();
        // The rows must ascend. If they were 1, 7 and 30, ten days would give the ends 1, 7 and
        // 10, printed as 1 - 1, 2 - 7 and 8 - 10.
        List<int> ends = [.. LifeReport.Rows.TakeWhile(end => end < days), days];
        var parts = ends.Select((end, row) => $"{(row == 0 ? 1 : ends[row - 1] + 1),2} - {end,2}");
        Console.WriteLine($"| player           | {string.Join(" | ", parts)} | % of the duels 1, 2, 3 …");
        Console.WriteLine($"|------------------|{string.Concat(ends.Select(static _ => "---------|"))}");
        foreach (var gamer in Gamers)
        {
            // Luck starts at 1, so the seeds are 1000, 2000 and so on, and none repeats the life
            // with luck 0 that PrintAll shows.
            Life[] lives = [.. Enumerable.Range(1, times).Select(luck => new Life(gamer with { Luck = luck }))];
            Parallel.ForEach(lives, new() { MaxDegreeOfParallelism = AtOnce }, life => life.TryLive(days));
            // Wins and duels are summed over all lives before dividing, so a day with many duels
            // weighs more than a short one.
            var rates = ends.Select((end, row) => lives.SelectMany(life => life.Diary.Days.Take(end).Skip(row == 0 ? 0 : ends[row - 1])).ToList())
                .Select(static part => $"{part.Sum(static day => day.Won) / (float)part.Sum(static day => day.Duels),7:P0}");
            var first = Enumerable.Range(0, FirstDuels).Select(duel => $"{100 * lives.Count(life => life.Diary.Duels.ElementAtOrDefault(duel)) / times}");
            Console.WriteLine($"| {gamer.Name,-16} | {string.Join(" | ", rates)} | {string.Join(" ", first)}");
            var shots = Enumerable.Range(0, FirstDuels).Select(duel => lives.Where(life => life.Diary.Shots.Count > duel).Select(life => life.Diary.Shots[duel]))
                .Select(static duel => $"{duel.DefaultIfEmpty().Average():F0}-{duel.DefaultIfEmpty().Max()}");
            Console.WriteLine($"  shots a duel, on average and at most: {string.Join(" ", shots)}");
            foreach (var error in lives.SelectMany(static life => life.Diary.Errors.Keys).Distinct()) Console.WriteLine($"  {error}");
            foreach (var life in lives) life.Dispose();
        }
    }

    /// <summary>On some evenings all wait for each other, and their games are weighed together.</summary>
    private static void LiveAndBeWeighed(Life life, int days, Barrier evenings)
    {
        // A life that fails will not signal again, so it leaves the barrier; otherwise the others
        // would be stuck on their next weighing.
        if (!life.TryLive(days, day => { if (Weighings.Contains(day)) evenings.SignalAndWait(); })) evenings.RemoveParticipant();
    }

    /// <summary>One draws the faces for all, who would wait for each other.</summary>
    private static void DrawFaces()
    {
        using Life first = new(new(Skill.All[0], IsEager: false));
        first.TryLive(1);
    }
}
