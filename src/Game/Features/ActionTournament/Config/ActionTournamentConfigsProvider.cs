using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Selects the versions of the tournaments' served settings for this session.</summary>
public sealed class ActionTournamentConfigsProvider : AbstractConfigsProvider
{
    public ActionTournamentConfigsProvider(RemoteConfigsManager configs, Preferences preferences, ItemsManager items, CasesConfig chests)
        : base(configs, preferences)
    {
        MainConfigRemote = ProvideRemoteConfigOrDefault<ActionTournamentMainConfig>();
        ActionTournamentConfig = ProvideRemoteConfigVariant<ActionTournamentConfig, ActionTournamentConfigStorage>(MainConfigRemote.ActionTournamentId);
        ActionTournamentRewardsConfig =
            ProvideRemoteConfigVariant<ActionTournamentRewardsConfig, ActionTournamentRewardsConfigStorage>(MainConfigRemote.ActionTournamentRewardsId);
        if (ActionTournamentRewardsConfig.ItemIds.FirstOrDefault(id => items.GetItem(id) is null && !chests.IsCase(id)) is { } unknown)
        {
            Log.Error($"The served rewards of the tournaments name the item {unknown}, which does not exist; those of the game count");
            ActionTournamentRewardsConfig = new ActionTournamentRewardsConfigStorage().GetVariation(0);
        }
        ActionTournamentStoreConfig = ProvideRemoteConfigVariant<ActionTournamentStoreConfig, ActionTournamentStoreConfigStorage>(
            MainConfigRemote.ActionTournamentStoreId);
    }

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<ActionTournamentMainConfig>("Debug_ActionTournament_Main"),
    ];

    public ActionTournamentMainConfig MainConfigRemote { get; }
    public ActionTournamentConfig ActionTournamentConfig { get; }
    public ActionTournamentRewardsConfig ActionTournamentRewardsConfig { get; }
    public ActionTournamentStoreConfig ActionTournamentStoreConfig { get; }

    protected override string DebugKey => "Debug_ActionTournament_Mode";
}
