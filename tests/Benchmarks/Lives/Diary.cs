namespace Farshot.Benchmarks.Lives;

/// <summary>What a player remembers of his life with the game.</summary>
internal sealed class Diary
{
    public List<Day> Days { get; } = [];
    public Day Today => Days[^1];

    /// <summary>Those of the ladder, in order.</summary>
    public List<DuelRecord> Duels { get; } = [];

    /// <summary>Duels since there was something to claim or to improve.</summary>
    public int IdleDuels { get; set; }

    /// <summary>Popups, with how often each came.</summary>
    public Dictionary<string, int> Popups { get; } = [];

    /// <summary>More of them on one return than anybody likes.</summary>
    public Dictionary<string, int> Crowds { get; } = [];

    /// <summary>What he has been told about, with his wins then.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>His places in World Clash, by days.</summary>
    public SortedDictionary<int, int> Clashes { get; } = [];

    /// <summary>His points in each tournament.</summary>
    public List<int> Tournaments { get; } = [];

    /// <summary>Money, by where it came from.</summary>
    public Dictionary<string, long> Income { get; } = [];
    public Dictionary<string, long> GemIncome { get; } = [];

    /// <summary>Offers that were bought for their power, with how often each was.</summary>
    public Dictionary<string, int> Purchases { get; } = [];

    /// <summary>Offers on the day on which each was the best bargain: how many duels earn its price, and how many would bring the same.</summary>
    public Dictionary<string, (int Day, float Cost, float Worth)> Bargains { get; } = [];

    /// <summary>What went wrong, with how often it did.</summary>
    public Dictionary<string, int> Errors { get; } = [];

    public void Note(string error) => Count(Errors, error);

    public static void Count(Dictionary<string, int> counts, string what) => counts[what] = counts.GetValueOrDefault(what) + 1;
}

/// <param name="Day">From 1.</param>
/// <param name="IsRematch">The player has lost the duel before it, and meets the same opponent.</param>
internal sealed record DuelRecord(int Day, bool IsWon, bool IsRematch, int Shots, int OpponentShots, int OpponentHits);

/// <summary>An evening in numbers.</summary>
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

    /// <summary>Returns on which there was something to claim or to improve.</summary>
    public int Fruitful { get; set; }
    public int Cups { get; set; }
    public int CupsWon { get; set; }

    /// <summary>Tasks that wait for something, at most, on a calm lobby.</summary>
    public int Waits { get; set; }
    public long Earned { get; set; }
    public long EarnedGems { get; set; }

    /// <summary>The part of the money that was paid for with gems.</summary>
    public long Bought { get; set; }

    // At its end:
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
