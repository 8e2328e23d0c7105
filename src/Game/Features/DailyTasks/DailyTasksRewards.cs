using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Served setting that selects the reward table of the daily tasks.</summary>
public sealed record DailyTasksMainConfig : BaseRemoteConfig
{
    public int RewardsConfigId { get; init; }
}

public sealed record DailyTasksRewardsConfig
{
    public IReadOnlyList<DailyTasksReward> Rewards { get; init; } = [];
}

/// <param name="ExperienceRequired">The points needed.</param>
/// <param name="RewardId">An item, a currency or a chest.</param>
public sealed record DailyTasksReward([property: JsonProperty(Required = Required.Always)] int ExperienceRequired, string RewardId, int RewardAmount);

public sealed class DailyTasksRewardsConfigStorage : RemoteConfigsStorage<DailyTasksRewardsConfig>
{
    protected override string FallbackConfig => """
        {"Rewards":[{"ExperienceRequired":20,"RewardId":"Gems","RewardAmount":15},{"ExperienceRequired":70,"RewardId":"Gems","RewardAmount":20},
        {"ExperienceRequired":120,"RewardId":"Gems","RewardAmount":25},{"ExperienceRequired":170,"RewardId":"Gems","RewardAmount":30},
        {"ExperienceRequired":220,"RewardId":"Gems","RewardAmount":40},{"ExperienceRequired":260,"RewardId":"Silver Chest","RewardAmount":1}]}
        """;
}

/// <summary>Provides the reward table of the daily tasks. It stays the same until the game is closed.</summary>
public sealed class DailyTaskRewardsProvider(RemoteConfigsManager configs, Preferences preferences, ServedRewards rewards) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<DailyTasksMainConfig>("Debug_DailyTasks_Main"),
        new DebugCopy<DailyTasksRewardsConfigStorage>("Debug_DailyTasks_Rewards"),
    ];

    /// <summary>Never empty.</summary>
    public IReadOnlyList<DailyTasksReward> Rewards => field ??= ProvideRemoteConfigVariant<DailyTasksRewardsConfig, DailyTasksRewardsConfigStorage>(
        ProvideRemoteConfigOrDefault<DailyTasksMainConfig>().RewardsConfigId, served => served.Rewards.Count == 0 ? "there are no rewards"
            : rewards.FindFault(served.Rewards.Select(static reward => new SimpleReward(reward.RewardId, reward.RewardAmount)))).Rewards;

    protected override string DebugKey => "Debug_DailyTasks";

    public DailyTasksReward? GetRewardByExperience(int experience) => Rewards.FirstOrDefault(reward => reward.ExperienceRequired == experience);
}
