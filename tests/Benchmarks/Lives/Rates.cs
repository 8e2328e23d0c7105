/*
 * Flattens the duels of all lives into one list on construction, so the lives must have been lived
 * before that. Print then groups this list by days, by duel number, and by day or player to find
 * the extremes. Each percentage comes from a Share, which divides sums over a whole group, and
 * Limit marks those out of range.
 */
namespace Farshot.Benchmarks.Lives;

/// <summary>
/// Prints win rates and the opponents' hit rates over many simulated players. Averages hide the days and the players with one-sided
/// duels, so the lowest and the highest rates are printed too; "!" marks values outside the limits.
/// </summary>
internal sealed class Rates(IReadOnlyList<Life> lives)
{
    private const int FirstDuels = 10;
    private const int SettledDay = 8;
    private const int LeastCount = 40; // of duels or shots, for a significant rate

    /// <summary>
    /// Wins weighs each duel as one, while Hits weighs it by the opponent's shots.
    /// </summary>
    private static readonly Share Wins = new(static _ => 1, static duel => duel.IsWon ? 1 : 0);
    private static readonly Share Hits = new(static duel => duel.OpponentShots, static duel => duel.OpponentHits);

    /// <summary>
    /// The number counts from 1 through a player's whole life and does not restart each day.
    /// </summary>
    private readonly List<(int Player, int Number, DuelRecord Duel)> duels =
        [.. lives.SelectMany(static (life, player) => life.Diary.Duels.Select((duel, index) => (player, index + 1, duel)))];

    public void Print(int days)
    {
        Console.WriteLine($"\n{lives[0].Gamer.Name}");
        List<int> ends = [.. LifeReport.Rows.TakeWhile(end => end < days), days];
        // A duel belongs to the first end that is not before its day. First throws if there is
        // none, so days must reach the last day lived.
        var stretches = duels.GroupBy(entry => ends.First(end => entry.Duel.Day <= end));
        Console.WriteLine($"  won, by days:        {string.Join(", ", stretches.Select(static part => $"to {part.Key} {Wins.Of(part.Select(static entry => entry.Duel)):F0} %"))}");
        var first = duels.Where(static entry => entry.Number <= FirstDuels).GroupBy(static entry => entry.Number).OrderBy(static group => group.Key);
        Console.WriteLine($"  won, by duels:       {string.Join(" ", first.Select(static group => Limit(Wins.Of(group.Select(static entry => entry.Duel)), 50, 90)))} %");
        Console.WriteLine($"  shots, by duels:     {string.Join(" ", first.Select(static group => $"{group.Average(static entry => entry.Duel.Shots):F0}-{group.Max(static entry => entry.Duel.Shots)}"))}");
        PrintSpread($"won from day {SettledDay} on:", Wins, static duel => duel.Day >= SettledDay, 45, 75);
        PrintSpread("hit in first tries:", Hits, static duel => !duel.IsRematch, 25, 75);
        PrintSpread("hit in rematches:", Hits, static duel => duel.IsRematch, 25, 75);
    }

    /// <summary>
    /// Prints nothing if no duel is counted, as with rematches when nobody had one.
    /// </summary>
    private void PrintSpread(string what, Share share, Func<DuelRecord, bool> isCounted, int least, int most)
    {
        var counted = duels.FindAll(entry => isCounted(entry.Duel));
        if (counted.Count == 0) return;
        Console.WriteLine($"  {what,-20} {Limit(share.Of(counted.Select(static entry => entry.Duel)), least, most)} %; "
            + $"days {Extremes(static entry => entry.Duel.Day)}, players {Extremes(static entry => entry.Player)}");

        string Extremes(Func<(int Player, int Number, DuelRecord Duel), int> key)
        {
            // The minimum applies to what the share counts: five duels with nine opponent shots
            // each make 45, enough for Hits but not for Wins.
            var groups = counted.GroupBy(key, static entry => entry.Duel).Where(group => group.Sum(share.Count) >= LeastCount).Select(share.Of).ToList();
            return groups.Count == 0 ? "too few" : $"{Limit(groups.Min(), least, most)} - {Limit(groups.Max(), least, most)}";
        }
    }

    /// <summary>
    /// The unrounded rate is compared, so with a limit of 75 a rate of 75.4 prints as "75!".
    /// </summary>
    private static string Limit(double rate, int least, int most) => $"{rate:F0}{(rate < least || rate > most ? "!" : "")}";

    private sealed record Share(Func<DuelRecord, int> Count, Func<DuelRecord, int> Met)
    {
        /// <returns>Per cent.</returns>
        public double Of(IEnumerable<DuelRecord> duels)
        {
            // One hit of 2 shots and three of 8 give 4 of 10, so 40 %, not the mean of 50 % and
            // 37.5 %.
            var (met, count) = duels.Aggregate((Met: 0, Count: 0), (sum, duel) => (sum.Met + Met(duel), sum.Count + Count(duel)));
            // A count of zero gives 0 % rather than NaN.
            return 100.0 * met / Math.Max(1, count);
        }
    }
}
