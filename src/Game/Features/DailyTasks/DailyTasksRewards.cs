using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Which of the served tables says what the points of a day bring.</summary>
public sealed class DailyTasksMainConfig : BaseRemoteConfig
{
    public int RewardsConfigId { get; set; }
}

public sealed class DailyTasksRewardsConfig
{
    public List<DailyTasksReward> Rewards { get; set; } = [];
}

/// <param name="ExperienceRequired">The points that it takes.</param>
/// <param name="RewardId">An item, a currency or a chest.</param>
public sealed record DailyTasksReward(int ExperienceRequired, string RewardId, int RewardAmount);

public sealed class DailyTasksRewardsConfigStorage : RemoteConfigsStorage<DailyTasksRewardsConfig>
{
    protected override string FallbackConfig => """
        {"Rewards":[{"ExperienceRequired":20,"RewardId":"Gems","RewardAmount":15},{"ExperienceRequired":70,"RewardId":"Gems","RewardAmount":20},
        {"ExperienceRequired":120,"RewardId":"Gems","RewardAmount":25},{"ExperienceRequired":170,"RewardId":"Gems","RewardAmount":30},
        {"ExperienceRequired":220,"RewardId":"Gems","RewardAmount":40},{"ExperienceRequired":260,"RewardId":"Silver Chest","RewardAmount":1}]}
        """;
}

/// <summary>What the points of a day bring. It stays the same for a whole run.</summary>
public sealed class DailyTaskRewardsProvider(RemoteConfigsManager configs, Preferences preferences) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<DailyTasksMainConfig>("Debug_DailyTasks_Main"),
        new DebugCopy<DailyTasksRewardsConfigStorage>("Debug_DailyTasks_Rewards"),
    ];

    public IReadOnlyList<DailyTasksReward> Rewards => field ??=
        [.. ProvideRemoteConfigVariant<DailyTasksRewardsConfig, DailyTasksRewardsConfigStorage>(
            ProvideRemoteConfigOrDefault<DailyTasksMainConfig>().RewardsConfigId).Rewards];

    protected override string DebugKey => "Debug_DailyTasks";

    public DailyTasksReward? GetRewardByExperience(int experience) => Rewards.FirstOrDefault(reward => reward.ExperienceRequired == experience);
}
