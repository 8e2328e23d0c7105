using Farshot.Game.Events;

namespace Farshot.Game.Features.Headshot;

/// <summary>What lies on top of the tower, and how its storeys are shaped.</summary>
public sealed class HeadshotV2LocalConfig
{
    /// <summary>The first prize is the first of these items that the player has not got.</summary>
    public IReadOnlyList<string> RewardsIds { get; set; } = [];

    /// <summary>The chest that there is for who has them all.</summary>
    public string FallbackPodId { get; set; } = "Super Chest";

    /// <summary>How much higher the last rank reaches than the best rival does.</summary>
    public int LastRankIncreasePercent { get; set => field = Accept.Within(value, 0, 1000, field); } = 20;

    /// <summary>Each rank is narrower than the next by this factor.</summary>
    public float RankGrowCoefficient { get; set => field = Accept.Within(value, 0.01f, 0.99f, field); } = 0.85f;

    /// <summary>How even the shares of the places below the first ones are; 0 gives everybody the same.</summary>
    public float PrizeDistributionCoefficient { get; set => field = Accept.Within(value, 0, 10, field); } = 0.5f;

    /// <summary>In the line for the next climb; so many get in within an hour.</summary>
    public int QueueMembersPerHour { get; set => field = Accept.Within(value, 1, 1_000_000, field); } = 1000;

    /// <summary>The line moves on after so many seconds.</summary>
    public int QueueUpdateDelaySeconds { get; set; } = 30;

    /// <summary>In the last seconds there is nothing to skip.</summary>
    public int SkipLockTimeBeforeEventStart { get; set; } = 20;
}
