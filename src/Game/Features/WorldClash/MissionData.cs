using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Definition of a weekly mission with its rewards.</summary>
public sealed record MissionData(MissionType Type, int Value, IReadOnlyList<SimpleReward> Rewards)
{
    /// <summary>Empty when a served mission has none.</summary>
    public IReadOnlyList<SimpleReward> Rewards { get; } = Rewards ?? [];

    /// <summary>For example HighScore_10.</summary>
    public string Id => $"{Type}_{Value}";
}

/// <summary>Type of a mission, which defines the meaning of its value. Settings and saves contain the names.</summary>
public enum MissionType
{
    /// <summary>Final rank in the own team must be at most the value.</summary>
    HighScore = 0,

    /// <summary>Total points in all races for the boost.</summary>
    AllBoosters = 1,

    /// <summary>Points in a single race for the boost.</summary>
    SingleBooster = 2,
}
