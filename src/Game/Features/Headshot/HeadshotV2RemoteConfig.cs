using Farshot.Game.Events;

namespace Farshot.Game.Features.Headshot;

/// <summary>When the event is held, who takes part, and how its money is shared out. Times are in seconds.</summary>
public sealed class HeadshotV2RemoteConfig
{
    /// <summary>From so many wins on, the player sees what he has to win for it.</summary>
    public int PromoOpenWinsCount { get; set; } = 1;

    /// <summary>The wins that open it.</summary>
    public int UnlockWinsCount { get; set; } = 5;

    public int DurationSec { get; set => field = Accept.Within(value, 60, 10_000_000, field); } = 270_000;

    /// <summary>From the moment at which the player may take part to his first climb.</summary>
    public int FirstIterationDelay { get; set => field = Accept.Within(value, 1, 10_000_000, field); } = 5;

    public int DelayBetweenIterationsMin { get; set => field = Accept.Within(value, 60, 10_000_000, field); } = 129_600;
    public int DelayBetweenIterationsMax { get; set => field = Accept.Within(value, 60, 10_000_000, field); } = 216_000;

    /// <summary>How soon the next climb begins when the player has skipped the waiting.</summary>
    public int SpeedupPreEventDelay { get; set => field = Accept.Within(value, 1, 3600, field); } = 10;

    /// <summary>The price of skipping one hour.</summary>
    public int HourGemsCost { get; set => field = Accept.Within(value, 0, 100_000, field); } = 4;

    public int BotsCount { get; set => field = Accept.Within(value, 3, 500, field); } = 49;
    public int RanksCount { get; set => field = Accept.Within(value, 2, 10, field); } = 10;

    /// <summary>Which version of the table of targets counts: 0, 1 or 2.</summary>
    public int LevelSettingsIndex { get; set; }

    /// <summary>This part of the pool is there from the start, in per cent; the rest comes with the ranks that everybody climbs.</summary>
    public float PoolSizeOnStartPercent { get; set => field = Accept.Within(value, 0, 100, field); } = 25;

    /// <summary>What the first places get of the pool, in per cent.</summary>
    public IReadOnlyList<float> FirstPlacesPrizePercents { get; set; } = [20, 12.5f, 7.5f];

    /// <summary>Nobody begins above this rank, counted from 0.</summary>
    public int MaxBotStartRank { get; set => field = Accept.Within(value, 0, 9, field); } = 2;

    /// <summary>The first prize is always a chest.</summary>
    public bool RemoveEpicRewards { get; set; }
}
