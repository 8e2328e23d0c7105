using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>The event's settings, in the versions that count.</summary>
public sealed class WorldClashConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyDictionary<Type, string> DebugConfigs { get; } =
        new Dictionary<Type, string> { [typeof(WorldClashMainConfig)] = "Debug_WorldClash_Main" };

    public WorldClashMainConfig MainConfigRemote => ProvideRemoteConfigOrDefault<WorldClashMainConfig>();
    public WorldClashBoostConfig BoostConfigRemote
    {
        get => field ??= ProvideRemoteConfigVariant<WorldClashBoostConfig, WorldClashBoostConfigsStorage>(MainConfigRemote.BoostConfigId);
        private set;
    }
    public WorldClashTeamConfig TeamConfigRemote
    {
        get => field ??= ProvideRemoteConfigVariant<WorldClashTeamConfig, WorldClashTeamConfigsStorage>(MainConfigRemote.TeamConfigId);
        private set;
    }

    public WorldClashMissionRewardsConfig MissionRewardsConfigRemote
    {
        get => field ??= ProvideRemoteConfigVariant<WorldClashMissionRewardsConfig, WorldClashMissionRewardsConfigsStorage>(
            MainConfigRemote.MissionRewardsConfigId);
        private set;
    }

    protected override string DebugKey => "Debug_WorldClash_Mode";
}
