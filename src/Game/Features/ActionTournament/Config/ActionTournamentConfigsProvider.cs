using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Provides the tournaments' served settings in their active versions.</summary>
public sealed class ActionTournamentConfigsProvider(RemoteConfigsManager configs, Preferences preferences, ServedRewards rewards)
    : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<ActionTournamentMainConfig>("Debug_ActionTournament_Main"),
    ];

    public ActionTournamentMainConfig MainConfigRemote => ProvideRemoteConfigOrDefault<ActionTournamentMainConfig>();

    public ActionTournamentConfig ActionTournamentConfig =>
        ProvideRemoteConfigVariant<ActionTournamentConfig, ActionTournamentConfigStorage>(MainConfigRemote.ActionTournamentId);

    public ActionTournamentRewardsConfig ActionTournamentRewardsConfig =>
        ProvideRemoteConfigVariant<ActionTournamentRewardsConfig, ActionTournamentRewardsConfigStorage>(MainConfigRemote.ActionTournamentRewardsId,
            served => rewards.FindFault(served.Rewards));

    public ActionTournamentStoreConfig ActionTournamentStoreConfig =>
        ProvideRemoteConfigVariant<ActionTournamentStoreConfig, ActionTournamentStoreConfigStorage>(MainConfigRemote.ActionTournamentStoreId);

    protected override string DebugKey => "Debug_ActionTournament_Mode";
}
