namespace Farshot.Benchmarks.Simulation;

/// <summary>Report of a simulated player: a table and detailed notes.</summary>
internal sealed class LifeReport(SimulatedPlayer life)
{
    /// <summary>The last day of each row.</summary>
    public static readonly IReadOnlyList<int> Rows = [1, 3, 7, 14, 30, 60, 90, 150, 200, 250, 300, 350, 400];

    private const int ShownBargains = 6;

    private readonly PlayerStatistics diary = life.Diary;

    /// <summary>The columns: the values of a series of days.</summary>
    private static readonly IReadOnlyList<(string Heading, int Width, Func<List<Day>, string> Write)> Columns =
    [
        ("level", 5, static days => $"{days[^1].Level}"),
        ("won", 5, static days => $"{days.Sum(static day => day.Won) / (float)DuelsIn(days):P0}"),
        ("power", 5, static days => $"{days.Sum(static day => day.Power) / DuelsIn(days)}"),
        ("opponent", 8, static days => $"{days.Sum(static day => day.EnemyPower) / DuelsIn(days)}"),
        ("earned", 7, static days => $"{days.Sum(static day => day.Earned)}"),
        ("money", 6, static days => $"{days[^1].Money}"),
        ("gems", 5, static days => $"{days[^1].Gems}"),
        ("gear", 4, static days => $"{days[^1].Gear:F0}"),
        ("stars", 5, static days => $"{days[^1].Stars:F1}"),
        ("parts", 5, static days => $"{days[^1].Costume}"),
        ("league", 6, static days => $"{days[^1].League}"),
        ("chests", 6, static days => $"{days.Sum(static day => day.Chests)}"),
        ("popups", 6, static days => $"{days.Sum(static day => day.Popups)}"),
        ("most", 4, static days => $"{days.Max(static day => day.MostPopups)}"),
        ("fruit", 5, static days => $"{days.Sum(static day => day.Fruitful) / (float)days.Sum(static day => day.Returns):P0}"),
        ("idle", 4, static days => $"{days.Max(static day => day.Idle)}"),
        ("cups won", 9, static days => $"{days.Sum(static day => day.CupsWon)} of {days.Sum(static day => day.Cups),2}"),
        ("minutes", 7, static days => $"{days.Sum(static day => day.Seconds) / 60:F0}"),
        ("waits", 5, static days => $"{days.Max(static day => day.Waits)}"),
        ("save", 4, static days => $"{days[^1].Save / 1024}"),
    ];

    public static void PrintHeading()
    {
        Console.WriteLine($"| player           | days      | {string.Join(" | ", Columns.Select(static column => column.Heading.PadRight(column.Width)))} |");
        Console.WriteLine($"|------------------|-----------|{string.Concat(Columns.Select(static column => $"{new string('-', column.Width + 2)}|"))}");
    }

    public void PrintRows()
    {
        var first = 0;
        foreach (var end in Rows.TakeWhile(end => first < diary.Days.Count))
        {
            var days = diary.Days.GetRange(first, Math.Min(end, diary.Days.Count) - first);
            var cells = Columns.Select(column => column.Write(days).PadLeft(column.Width));
            Console.WriteLine($"| {life.Gamer.Name,-16} | {first + 1,3} - {first + days.Count,3} | {string.Join(" | ", cells)} |");
            first += days.Count;
        }
    }

    public void PrintNotes()
    {
        Console.WriteLine($"\n{life.Gamer.Name}: popups {string.Join(", ", ByCount(diary.Popups).Select(static popup => $"{popup.Key} {popup.Value}"))}");
        Console.WriteLine($"  opened, after so many wins: {string.Join(", ", diary.Opened)}");
        Console.WriteLine($"  offers, after so many wins: {string.Join(", ", diary.Offers)}");
        Console.WriteLine($"  places in World Clash: {string.Join(", ", diary.Clashes.Values)}; points in tournaments: {string.Join(", ", diary.Tournaments)}");
        Console.WriteLine($"  money from {Shares(diary.Income)}");
        Console.WriteLine($"  {diary.GemIncome.Values.Sum() / (float)diary.Duels.Count:F0} gems a duel, from {Shares(diary.GemIncome)}");
        if (diary.Purchases.Count > 0)
            Console.WriteLine($"  bought for power: {string.Join(", ", ByCount(diary.Purchases).Select(static offer => $"{offer.Key} {offer.Value}"))}");
        foreach (var (offer, (day, cost, worth)) in diary.Bargains.OrderByDescending(static offer => offer.Value.Worth - offer.Value.Cost).Take(ShownBargains))
            Console.WriteLine($"  {offer}: {cost:F1} duels earn its price, {worth:F1} what it brings, at best on day {day}");
        foreach (var (crowd, times) in ByCount(diary.Crowds)) Console.WriteLine($"  {times} times in a row: {crowd}");
        foreach (var (error, times) in diary.Errors) Console.WriteLine($"  {times} times: {error}");
    }

    private static string Shares(Dictionary<string, long> income)
    {
        var total = Math.Max(1, income.Values.Sum());
        return string.Join(", ", income.OrderByDescending(static source => source.Value).Select(source => $"{source.Key} {100 * source.Value / total} %"));
    }

    private static int DuelsIn(List<Day> days) => days.Sum(static day => day.Duels);

    private static IEnumerable<KeyValuePair<string, int>> ByCount(Dictionary<string, int> counts) => counts.OrderByDescending(static entry => entry.Value);
}
