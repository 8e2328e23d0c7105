using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Something to reach in a week of the event.</summary>
public sealed record MissionData(MissionType Type, int Value, IReadOnlyList<SimpleReward> Rewards)
{
    /// <summary>For example HighScore_10.</summary>
    public string Id => $"{Type}_{Value}";
}

/// <summary>What the value of a mission means. Settings and saves hold the names.</summary>
public enum MissionType
{
    /// <summary>To be among the first so many of the own team at the end.</summary>
    HighScore = 0,

    /// <summary>To score so much in all races for the boost together.</summary>
    AllBoosters = 1,

    /// <summary>To score so much in a single race.</summary>
    SingleBooster = 2,
}
