using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Provides the event's served settings in their active versions.</summary>
public sealed class WorldClashConfigsProvider(RemoteConfigsManager configs, Preferences preferences, ServedRewards rewards) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<WorldClashMainConfig>("Debug_WorldClash_Main"),
        new DebugCopy<WorldClashBoostConfigsStorage>("Debug_WorldClash_Boosts"),
        new DebugCopy<WorldClashTeamConfigsStorage>("Debug_WorldClash_Teams"),
        new DebugCopy<WorldClashMissionRewardsConfigsStorage>("Debug_WorldClash_MissionRewards"),
    ];

    public WorldClashMainConfig MainConfigRemote => ProvideRemoteConfigOrDefault<WorldClashMainConfig>();

    public WorldClashBoostConfig BoostConfigRemote =>
        ProvideRemoteConfigVariant<WorldClashBoostConfig, WorldClashBoostConfigsStorage>(MainConfigRemote.BoostConfigId);

    public WorldClashTeamConfig TeamConfigRemote =>
        ProvideRemoteConfigVariant<WorldClashTeamConfig, WorldClashTeamConfigsStorage>(MainConfigRemote.TeamConfigId);

    public WorldClashMissionRewardsConfig MissionRewardsConfigRemote =>
        ProvideRemoteConfigVariant<WorldClashMissionRewardsConfig, WorldClashMissionRewardsConfigsStorage>(MainConfigRemote.MissionRewardsConfigId,
            served => rewards.FindFault(served.Missions.SelectMany(static mission => mission.Rewards)));

    protected override string DebugKey => "Debug_WorldClash_Mode";
}
