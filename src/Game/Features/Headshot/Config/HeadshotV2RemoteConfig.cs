using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Headshot.Config;

/// <summary>Served settings of the event: schedule, unlock condition and distribution of the prize pool. Times are in seconds.</summary>
public sealed record HeadshotV2RemoteConfig
{
    private const int MostRanks = 15; // the storeys of a higher tower would be too low for the climbers

    /// <summary>Number of wins from which the event is announced.</summary>
    public int PromoOpenWinsCount { get; init; } = 1;

    /// <summary>Number of wins that unlock the event.</summary>
    public int UnlockWinsCount { get; init; } = 5;

    public int DurationSec { get; init => field = RangeValidation.Within(value, EventSchedule.ShortestRound, EventSchedule.LongestTime, field); } = 270_000;

    /// <summary>Delay from unlocking the event to the first climb.</summary>
    public int FirstIterationDelay { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 5;

    public int DelayBetweenIterationsMin { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 129_600;
    public int DelayBetweenIterationsMax { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 216_000;

    /// <summary>Delay of the next climb after the player has skipped the waiting time.</summary>
    public int SpeedupPreEventDelay { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 10;

    /// <summary>Price of skipping one hour, in gems.</summary>
    public int HourGemsCost { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 4;

    public int BotsCount { get; init => field = RangeValidation.Within(value, 3, 120, field); } = 49;
    public int RanksCount { get; init => field = RangeValidation.Within(value, 1, MostRanks, field); } = 10;

    /// <summary>Version of the table of targets: 0, 1 or 2.</summary>
    public int LevelSettingsIndex { get; init; }

    /// <summary>Part of the pool that exists from the start, in percent; the rest is added with the ranks reached.</summary>
    public float PoolSizeOnStartPercent { get; init => field = RangeValidation.Within(value, 0, 100, field); } = 25;

    /// <summary>Shares of the first places, in percent of the pool.</summary>
    public IReadOnlyList<float> FirstPlacesPrizePercents { get; init; } = [20, 12.5f, 7.5f];

    /// <summary>Highest rank on which a rival can start, from 0.</summary>
    public int MaxBotStartRank { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 2;

    /// <summary>Whether the first prize is always a chest.</summary>
    public bool RemoveEpicRewards { get; init; }
}
