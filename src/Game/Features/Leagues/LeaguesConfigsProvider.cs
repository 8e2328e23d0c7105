using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.Leagues;

/// <summary>Provides the leagues' served settings; the rewards stay the same as long as the game runs.</summary>
public sealed class LeaguesConfigsProvider : AbstractConfigsProvider
{
    /// <summary>Multiplier of a milestone reward for a video.</summary>
    public const float RewardRvMultiplier = 2;

    private const int MostLeagues = 100; // an edited save could ask for so many that they use up all memory

    public LeaguesConfigsProvider(RemoteConfigsManager configs, Preferences preferences, LeagueSaveDataManager saves, ServedRewards rewards) : base(configs, preferences)
    {
        var reached = Math.Clamp(saves.SaveData.LeagueIndex, 0, MostLeagues - 1) + 1;
        var leagues = ProvideRemoteConfigVariant<LeagueRewardsConfig, LeaguesRewardsStorageConfig>(RemoteConfig.RewardConfigId, served =>
            served.LeagueRewards.Count < reached ? $"the player's league {reached} is missing"
            : served.LeagueRewards.Any(static league => float.IsNaN(league.ShareOf(0))) ? "a league has no milestones"
            : rewards.FindFault(served.LeagueRewards.SelectMany(static league => league.MilestoneRewards)
                .Select(static reward => new SimpleReward(reward.ItemKey, reward.Amount)))).LeagueRewards;
        Leagues = [.. leagues, .. Enumerable.Repeat(leagues[^1], Math.Max(reached - leagues.Count, 0))]; // the player keeps a league beyond the built-in ones
    }

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<LeaguesRemoteConfig>("Debug_Leagues_Main"),
        new DebugCopy<LeaguesRewardsStorageConfig>("Debug_Leagues_Rewards"),
    ];

    public LeaguesRemoteConfig RemoteConfig => ProvideRemoteConfigOrDefault<LeaguesRemoteConfig>();

    /// <summary>All leagues with their rewards, from the lowest.</summary>
    public IReadOnlyList<LeaguesLeagueRewards> Leagues { get; }

    protected override string DebugKey => "Debug_Leagues_Mode";
}
