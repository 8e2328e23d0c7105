using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Provides the event's served settings in their active versions.</summary>
public sealed class WorldClashConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : AbstractConfigsProvider(configs, preferences)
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
        ProvideRemoteConfigVariant<WorldClashMissionRewardsConfig, WorldClashMissionRewardsConfigsStorage>(MainConfigRemote.MissionRewardsConfigId);

    protected override string DebugKey => "Debug_WorldClash_Mode";
}
