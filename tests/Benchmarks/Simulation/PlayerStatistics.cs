namespace Farshot.Benchmarks.Simulation;

/// <summary>Statistics of a simulated player.</summary>
internal sealed class PlayerStatistics
{
    public List<Day> Days { get; } = [];
    public Day Today => Days[^1];

    /// <summary>The duels of the ladder, in order.</summary>
    public List<DuelRecord> Duels { get; } = [];

    /// <summary>Number of duels since the last reward or possible upgrade.</summary>
    public int IdleDuels { get; set; }

    /// <summary>Number of times that each popup was shown.</summary>
    public Dictionary<string, int> Popups { get; } = [];

    /// <summary>The automatic offers that were shown, with the player's wins at the time.</summary>
    public List<string> Offers { get; } = [];

    /// <summary>Returns to the lobby with many popups in a row.</summary>
    public Dictionary<string, int> Crowds { get; } = [];

    /// <summary>The unlocked features that were announced, with the player's wins at the time.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>The player's places in World Clash, by day.</summary>
    public SortedDictionary<int, int> Clashes { get; } = [];

    /// <summary>The player's points in each tournament.</summary>
    public List<int> Tournaments { get; } = [];

    /// <summary>Money by source.</summary>
    public Dictionary<string, long> Income { get; } = [];
    public Dictionary<string, long> GemIncome { get; } = [];

    /// <summary>Number of purchases of each offer that was bought for its power.</summary>
    public Dictionary<string, int> Purchases { get; } = [];

    /// <summary>
    /// The best bargains by offer, with their day: the number of duels that earn the price, and the number that would bring the same
    /// power.
    /// </summary>
    public Dictionary<string, (int Day, float Cost, float Worth)> Bargains { get; } = [];

    /// <summary>Number of days on which offers could be compared with the income.</summary>
    public int AppraisedDays { get; set; }

    /// <summary>Number of times that each error occurred.</summary>
    public Dictionary<string, int> Errors { get; } = [];

    public void Note(string error) => Count(Errors, error);

    public static void Count(Dictionary<string, int> counts, string what) => counts[what] = counts.GetValueOrDefault(what) + 1;
}

/// <param name="Day">From 1.</param>
/// <param name="IsRematch">The player lost the duel before.</param>
internal sealed record DuelRecord(int Day, bool IsWon, bool IsRematch, int Shots, int OpponentShots, int OpponentHits);

/// <summary>Statistics of one day.</summary>
internal sealed class Day
{
    public int Duels { get; set; }
    public int Won { get; set; }
    public int Power { get; set; }
    public int EnemyPower { get; set; }
    public double Seconds { get; set; }
    public int Popups { get; set; }
    public int MostPopups { get; set; }
    public int Idle { get; set; }
    public int Returns { get; set; }

    /// <summary>Returns to the lobby with a reward or a possible upgrade.</summary>
    public int Fruitful { get; set; }
    public int Cups { get; set; }
    public int CupsWon { get; set; }

    /// <summary>The largest number of tasks that wait on an idle lobby.</summary>
    public int Waits { get; set; }
    public long Earned { get; set; }
    public long EarnedGems { get; set; }

    /// <summary>The part of the money that was bought with gems.</summary>
    public long Bought { get; set; }

    // At its end:
    /// <summary>The money that a match is worth at the player's level.</summary>
    public float Pay { get; set; }
    public int Level { get; set; }
    public long Money { get; set; }
    public long Gems { get; set; }
    public float Stars { get; set; }
    public float Gear { get; set; }
    public int Costume { get; set; }
    public int League { get; set; }
    public int Chests { get; set; }
    public long Save { get; set; }
}
