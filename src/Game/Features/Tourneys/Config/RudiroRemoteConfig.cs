using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Tourneys.Config;

/// <summary>Served settings of the Ring Cup: unlock level, attempts, prizes and difficulty.</summary>
public sealed record RudiroRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.48.0.0";

    public override string BuiltInJsonText => """{ "B": 3, "C": 2 }""";

    /// <summary>In wins on the ladder.</summary>
    [JsonProperty("A")] public int UnlockLevel { get; init; } = 13;

    [JsonProperty("B")] public int DailyAttempts { get; init; }

    /// <summary>How many refills of all attempts for a video are available each day.</summary>
    [JsonProperty("C")] public int RvRechargeCount { get; init; }

    /// <summary>Money formulas by result: eliminated in the first round, in the second and so on; the last one is for the winner.</summary>
    [JsonProperty("D")]
    public IReadOnlyList<string> RoundRewards { get; init => field = value is { Count: > RankedManager.Rounds } ? value : field; } =
        ["{clc}*0.25", "{clc}*0.5", "{clc}*1", "{clc}*2.5"];

    /// <summary>Whether the first visit to the page ends with a lesson that leads into a cup.</summary>
    [JsonProperty("E")] public bool ForceEnterBattleStep { get; init; } = true;

    [JsonProperty("F")]
    public IReadOnlyList<Milestone> MilestoneRewards
    {
        get;
        init => field = value?.Where(static milestone => milestone is { Reward: not null }).ToList() is { Count: > 0 } complete ? complete : field;
    } =
    [
        new(4, new("Silver Chest")),
        new(9, new(Constants.Currencies.Gems, 50)),
        new(15, new("Silver Chest", 2)),
        new(22, new(Constants.Currencies.Gems, 100)),
        new(30, new("Gold Chest")),
    ];

    [JsonProperty("G")] public Difficulty DifficultySettings { get; init => field = value ?? field; } = new();

    /// <summary>Whether tokens and chests are reset periodically.</summary>
    [JsonProperty("H")] public bool EnableProgressResetFeature { get; init; }
    [JsonProperty("I")] public int ProgressResetIntervalHours { get; init => field = RangeValidation.Within(value, 1, 1_000_000, field); } = 168;

    /// <summary>When every chest is unlocked, no more tokens can be won until the next reset.</summary>
    [JsonProperty("J")] public bool DisableRingRewardAtMaxProgress { get; init; } = true;

    public bool ShowAdsAfterFirstRound { get; init; } = true;

    /// <param name="Price">In tokens.</param>
    public sealed record Milestone([property: JsonProperty("P")] int Price, [property: JsonProperty("R")] SimpleReward Reward);

    /// <summary>Opponents' power relative to that of the player's level, adjusted by the player's results.</summary>
    public sealed record Difficulty
    {
        [JsonProperty("A")] public float MinPowerMultiplier { get; init; } = 0.6f;
        [JsonProperty("B")] public float MaxPowerMultiplier { get; init; } = 0.9f;
        [JsonProperty("C")] public float RoundPowerIncrease { get; init; } = 0.1f;

        /// <summary>The increase after a won tourney, and the decrease after a lost one.</summary>
        [JsonProperty("D")] public float EventDifficultyAdjustment { get; init; } = 0.05f;
    }
}
