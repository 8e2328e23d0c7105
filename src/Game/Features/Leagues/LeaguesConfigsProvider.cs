using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.Leagues.Config;

namespace Farshot.Game.Features.Leagues;

/// <summary>Provides the leagues' served settings; the rewards stay the same as long as the game runs.</summary>
public sealed class LeaguesConfigsProvider : AbstractConfigsProvider
{
    /// <summary>Multiplier of a milestone reward for a video.</summary>
    public const float RewardRvMultiplier = 2;

    public LeaguesConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : base(configs, preferences)
    {
        var served = ProvideRemoteConfigVariant<LeagueRewardsConfig, LeaguesRewardsStorageConfig>(RemoteConfig.RewardConfigId);
        if (served.LeagueRewards.Count == 0 || served.LeagueRewards.Any(static league => float.IsNaN(league.ShareOf(0))))
        {
            Log.Error("The served rewards have a league without milestones; those of the game count");
            served = new LeaguesRewardsStorageConfig().GetVariation(0);
        }
        Leagues = served.LeagueRewards;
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
