using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Chooses the list of prices for this run of the game.</summary>
public sealed class ActionPhaseConfigsProvider
{
    public ActionPhaseConfigsProvider(RemoteConfigsManager configs)
    {
        MainConfigRemote = configs.Get<ActionPhaseMainConfig>();
        ActionsConfigRemote = configs.Get<ActionsConfigStorage>().GetVariation(MainConfigRemote.ActionsConfigID);
        ActionIncomes = ActionsConfigRemote.GetActionIncomes();
    }

    public ActionPhaseMainConfig MainConfigRemote { get; }
    public ActionsConfig ActionsConfigRemote { get; }

    /// <summary>The prices by their feats.</summary>
    public IReadOnlyDictionary<ActionFeat, ActionConfig> ActionIncomes { get; }
}
