using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash;

public sealed class WorldClashRewardSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashRewardSave>(database)
{
    protected override string Key => "WorldClash_Rewards";
}

/// <summary>What the player has won and not taken yet, and what his missions bring this week.</summary>
public sealed class WorldClashRewardSave
{
    public int Money { get; set; }
    public int Gems { get; set; }
    public IReadOnlyList<ItemReward> Pods { get; set; } = [];

    /// <summary>The start of the last week for which he has won something: no week pays twice.</summary>
    public long RewardedEventStart { get; set; }

    /// <summary>The ids of the missions that he has seen ticked off.</summary>
    public List<string> MissionsCompleted { get; set; } = [];

    /// <summary>What each mission brings, by its id: amounts do not grow in the middle of a week.</summary>
    public Dictionary<string, IReadOnlyList<ItemReward>> CachedMissionRewards { get; set; } = [];
}
