using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Headshot.Config;

/// <summary>Local settings of the event: first prize, shape of the ranks, and the queue.</summary>
public sealed record HeadshotV2LocalConfig
{
    /// <summary>Candidates for the first prize: the first item that the player does not own.</summary>
    public IReadOnlyList<string> RewardsIds { get; init; } = [];

    /// <summary>Chest that replaces the first prize when the player owns all items.</summary>
    public string FallbackPodId { get; init; } = "Super Chest";

    /// <summary>Distance from the best rival's final score to the end of the last rank, in percent.</summary>
    public int LastRankIncreasePercent { get; init => field = RangeValidation.Within(value, 0, 1000, field); } = 20;

    /// <summary>Ratio of each rank's width to that of the next one.</summary>
    public float RankGrowCoefficient { get; init => field = RangeValidation.Within(value, 0.01f, 0.99f, field); } = 0.85f;

    /// <summary>Exponent for the shares below the first places; with 0 they are equal.</summary>
    public float PrizeDistributionCoefficient { get; init => field = RangeValidation.Within(value, 0, 10, field); } = 0.5f;

    /// <summary>Speed of the queue for the next climb, in members per hour.</summary>
    public int QueueMembersPerHour { get; init => field = RangeValidation.Within(value, 1, 1_000_000, field); } = 1000;

    /// <summary>Update interval of the queue.</summary>
    public int QueueUpdateDelaySeconds { get; init; } = 30;

    /// <summary>Seconds before the start in which the waiting time can no longer be skipped.</summary>
    public int SkipLockTimeBeforeEventStart { get; init; } = 20;
}
