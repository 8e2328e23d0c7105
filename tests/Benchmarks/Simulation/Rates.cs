namespace Farshot.Benchmarks.Simulation;

/// <summary>
/// Prints win rates, the opponents' hit rates and the pace of rewards over several simulated players. Averages hide the days and the
/// players with one-sided duels, so the lowest and the highest rates are printed too. "!" marks values outside the limits, "?" those that
/// may be there by chance, as too few duels were counted.
/// </summary>
internal sealed class Rates(string name, IReadOnlyList<SimulatedPlayer> lives)
{
    /// <summary>The duels with limits of their own.</summary>
    public const int FirstDuels = 10;

    private const int SettledDay = 8;
    private const int LeastCount = 40; // of duels or shots, for a significant rate
    private const int DuelsWithoutReward = 2; // in a row: every third brings something
    private const int DuelsSaved = 10; // by a purchase
    private const int ShotsOfBeginner = 22; // in a duel, on average
    private const double StandardErrors = 2;

    private static readonly Share Wins = new(static _ => 1, static duel => duel.IsWon ? 1 : 0);
    private static readonly Share Hits = new(static duel => duel.OpponentShots, static duel => duel.OpponentHits);

    private readonly List<(int Player, int Number, DuelRecord Duel)> duels =
        [.. lives.SelectMany(static (life, player) => life.Diary.Duels.Select((duel, index) => (player, index + 1, duel)))];

    private readonly bool isOneKind = lives.DistinctBy(static life => life.Gamer.Name).Count() == 1;

    public void Print(int days)
    {
        Console.WriteLine($"\n{name}");
        List<int> ends = [.. LifeReport.Rows.TakeWhile(end => end < days), days];
        var stretches = duels.GroupBy(entry => ends.First(end => entry.Duel.Day <= end));
        Console.WriteLine($"  won, by days:        {string.Join(", ", stretches.Select(static part => $"to {part.Key} {Wins.Of(DuelsOf(part)):F0} %"))}");
        var first = duels.Where(static entry => entry.Number <= FirstDuels).GroupBy(static entry => entry.Number).OrderBy(static group => group.Key).ToList();
        Console.WriteLine($"  won, by duels:       {string.Join(" ", first.Select(static group => Wins.Write(DuelsOf(group), 50, 100)))} %");
        Console.WriteLine($"  shots, by duels:     {string.Join(" ", first.Select(static group => WriteShots([.. group.Select(static entry => entry.Duel.Shots)])))}");
        // All players together win six to seven duels of ten. Good aim is worth more, and so is everything that the game gives.
        var least = lives.Any(static life => !life.Gamer.IsEager) ? 30 : 45;
        PrintSpread($"won from day {SettledDay} on:", Wins, static duel => duel.Day >= SettledDay, least, 95, isOneKind ? null : (60, 68));
        // A large difference would mean that the adaptive difficulty decides the duels by turns.
        var settled = duels.Where(static entry => entry.Duel.Day >= SettledDay).ToLookup(static entry => entry.Duel.IsRematch);
        Console.WriteLine($"  won after a win:     {Wins.Of(DuelsOf(settled[false])):F0} %; after a defeat: {Wins.Of(DuelsOf(settled[true])):F0} %");
        PrintSpread("hit in first tries:", Hits, static duel => !duel.IsRematch, 10, 40);
        PrintSpread("hit in rematches:", Hits, static duel => duel.IsRematch, 10, 40);
        PrintMost("duels without reward:", static day => day.Idle, DuelsWithoutReward);
        PrintBestBargain();
    }

    /// <summary>Prints the purchase that brought most more than its price would have taken to earn.</summary>
    private void PrintBestBargain()
    {
        var bargains = lives.SelectMany(static (life, player) => life.Diary.Bargains.Select(offer => (Player: player, Offer: offer.Key, offer.Value))).ToList();
        if (bargains.Count == 0) return;
        var (player, offer, (day, cost, worth)) = bargains.MaxBy(static bargain => bargain.Value.Worth - bargain.Value.Cost);
        Console.WriteLine($"  best bargain:        {offer} brings {worth - cost:F1}{(worth - cost > DuelsSaved ? "!" : "")} duels more than its price takes to earn "
            + $"(day {day}){NameOf(player)}; compared on {lives.Sum(static life => life.Diary.AppraisedDays)} days");
    }

    private static string WriteShots(IReadOnlyList<int> shots) => $"{shots.Average():F0}{(shots.Average() > ShotsOfBeginner ? "!" : "")}-{shots.Max()}";

    /// <param name="ofAll">Limits of the average, if it has others.</param>
    private void PrintSpread(string what, Share share, Func<DuelRecord, bool> isCounted, int least, int most, (int Least, int Most)? ofAll = null)
    {
        var counted = duels.FindAll(entry => isCounted(entry.Duel));
        if (counted.Count == 0) return;
        Console.WriteLine($"  {what,-20} {share.Write(DuelsOf(counted), ofAll?.Least ?? least, ofAll?.Most ?? most)} %; "
            + $"days {Extremes(static entry => entry.Duel.Day, static day => $" (day {day})")}, players {Extremes(static entry => entry.Player, NameOf)}");

        string Extremes(Func<(int Player, int Number, DuelRecord Duel), int> key, Func<int, string> nameOf)
        {
            var groups = counted.GroupBy(key).Where(group => DuelsOf(group).Sum(share.Count) >= LeastCount).OrderBy(group => share.Of(DuelsOf(group))).ToList();
            return groups.Count == 0 ? "too few" : $"{Write(groups[0])} - {Write(groups[^1])}";

            string Write(IGrouping<int, (int Player, int Number, DuelRecord Duel)> group) => share.Write(DuelsOf(group), least, most) + nameOf(group.Key);
        }
    }

    /// <summary>Prints the average of the days' highest values, and the highest of all.</summary>
    private void PrintMost(string what, Func<Day, int> value, int most)
    {
        var days = lives.SelectMany((life, player) => life.Diary.Days.Select((day, index) => (Player: player, Day: index + 1, Value: value(day)))).ToList();
        var worst = days.MaxBy(static day => day.Value);
        Console.WriteLine($"  {what,-21}{days.Average(static day => day.Value):F1} a day; at most {worst.Value}{(worst.Value > most ? "!" : "")} (day {worst.Day})"
            + $"{NameOf(worst.Player)}; above {most} on {days.Count(day => day.Value > most)} of {days.Count} days");
    }

    private string NameOf(int player) => isOneKind ? "" : $" ({lives[player].Gamer.Name})";

    private static IEnumerable<DuelRecord> DuelsOf(IEnumerable<(int Player, int Number, DuelRecord Duel)> entries) => entries.Select(static entry => entry.Duel);

    private sealed record Share(Func<DuelRecord, int> Count, Func<DuelRecord, int> Met)
    {
        /// <returns>Per cent.</returns>
        public double Of(IEnumerable<DuelRecord> duels) => 100 * Measure(duels).Rate;

        /// <summary>Writes the rate in per cent, with a mark when it lies outside the limits.</summary>
        public string Write(IEnumerable<DuelRecord> duels, int least, int most)
        {
            var (rate, count) = Measure(duels);
            var limit = Math.Clamp(rate, least / 100.0, most / 100.0);
            var error = Math.Sqrt(limit * (1 - limit) / count);
            return $"{100 * rate:F0}{(rate == limit ? "" : Math.Abs(rate - limit) > StandardErrors * error ? "!" : "?")}";
        }

        private (double Rate, int Count) Measure(IEnumerable<DuelRecord> duels)
        {
            var (met, count) = duels.Aggregate((Met: 0, Count: 0), (sum, duel) => (sum.Met + Met(duel), sum.Count + Count(duel)));
            return (met / (double)Math.Max(1, count), Math.Max(1, count));
        }
    }
}
