using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Chooses the settings of the tournaments for this run of the game.</summary>
public sealed class ActionTournamentConfigsProvider : AbstractConfigsProvider
{
    public ActionTournamentConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : base(configs, preferences)
    {
        MainConfigRemote = ProvideRemoteConfigOrDefault<ActionTournamentMainConfig>();
        ActionTournamentConfig = ProvideRemoteConfigVariant<ActionTournamentConfig, ActionTournamentConfigStorage>(MainConfigRemote.ActionTournamentId);
        ActionTournamentRewardsConfig =
            ProvideRemoteConfigVariant<ActionTournamentRewardsConfig, ActionTournamentRewardsConfigStorage>(MainConfigRemote.ActionTournamentRewardsId);
        ActionTournamentStoreConfig = ProvideRemoteConfigVariant<ActionTournamentStoreConfig, ActionTournamentStoreConfigStorage>(
            MainConfigRemote.ActionTournamentStoreId);
    }

    public override IReadOnlyDictionary<Type, string> DebugConfigs { get; } =
        new Dictionary<Type, string> { [typeof(ActionTournamentMainConfig)] = "Debug_ActionTournament_Main" };

    public ActionTournamentMainConfig MainConfigRemote { get; }
    public ActionTournamentConfig ActionTournamentConfig { get; }
    public ActionTournamentRewardsConfig ActionTournamentRewardsConfig { get; }
    public ActionTournamentStoreConfig ActionTournamentStoreConfig { get; }

    protected override string DebugKey => "Debug_ActionTournament_Mode";
}
