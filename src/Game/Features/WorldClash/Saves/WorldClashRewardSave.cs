using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash.Saves;

public sealed class WorldClashRewardSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashRewardSave>(database)
{
    protected override string Key => "WorldClash_Rewards";
}

/// <summary>Save data of the unclaimed rewards and of this week's mission rewards.</summary>
public sealed class WorldClashRewardSave
{
    public int Money { get; set; }
    public int Gems { get; set; }
    public IReadOnlyList<ItemReward> Pods { get; set; } = [];

    /// <summary>Start of the last rewarded week: prevents a second payment.</summary>
    public long RewardedEventStart { get; set; }

    /// <summary>Ids of the missions already shown as completed.</summary>
    public List<string> MissionsCompleted { get; set; } = [];

    /// <summary>Rewards by mission id: amounts do not grow during a week.</summary>
    public Dictionary<string, IReadOnlyList<ItemReward>> CachedMissionRewards { get; set; } = [];
}
