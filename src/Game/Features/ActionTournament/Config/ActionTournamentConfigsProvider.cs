using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Provides the tournaments' served settings in their active versions.</summary>
public sealed class ActionTournamentConfigsProvider : AbstractConfigsProvider
{
    private readonly Lazy<ActionTournamentRewardsConfig> rewards;

    public ActionTournamentConfigsProvider(RemoteConfigsManager configs, Preferences preferences, ItemsManager items, CasesConfig chests)
        : base(configs, preferences)
    {
        rewards = new(() =>
        {
            var served = ProvideRemoteConfigVariant<ActionTournamentRewardsConfig, ActionTournamentRewardsConfigStorage>(
                MainConfigRemote.ActionTournamentRewardsId);
            if (served.ItemIds.FirstOrDefault(id => items.GetItem(id) is null && !chests.IsCase(id)) is not { } unknown) return served;
            Log.Error($"The served rewards of the tournaments name the item {unknown}, which does not exist; those of the game count");
            return new ActionTournamentRewardsConfigStorage().GetVariation(0);
        });
    }

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<ActionTournamentMainConfig>("Debug_ActionTournament_Main"),
    ];

    public ActionTournamentMainConfig MainConfigRemote => ProvideRemoteConfigOrDefault<ActionTournamentMainConfig>();

    public ActionTournamentConfig ActionTournamentConfig =>
        ProvideRemoteConfigVariant<ActionTournamentConfig, ActionTournamentConfigStorage>(MainConfigRemote.ActionTournamentId);

    public ActionTournamentRewardsConfig ActionTournamentRewardsConfig => rewards.Value;

    public ActionTournamentStoreConfig ActionTournamentStoreConfig =>
        ProvideRemoteConfigVariant<ActionTournamentStoreConfig, ActionTournamentStoreConfigStorage>(MainConfigRemote.ActionTournamentStoreId);

    protected override string DebugKey => "Debug_ActionTournament_Mode";
}
