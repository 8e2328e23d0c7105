using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Selects the price list of feats for this session.</summary>
public sealed class ActionPhaseConfigsProvider : AbstractConfigsProvider
{
    public ActionPhaseConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : base(configs, preferences)
    {
        MainConfigRemote = ProvideRemoteConfigOrDefault<ActionPhaseMainConfig>();
        ActionsConfigRemote = ProvideRemoteConfigVariant<ActionsConfig, ActionsConfigStorage>(MainConfigRemote.ActionsConfigID);
        ActionIncomes = ActionsConfigRemote.GetActionIncomes();
    }

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<ActionPhaseMainConfig>("Debug_ActionPhase_Main"),
        new DebugCopy<ActionsConfigStorage>("Debug_ActionPhase_Prices"),
    ];

    public ActionPhaseMainConfig MainConfigRemote { get; }
    public ActionsConfig ActionsConfigRemote { get; }

    /// <summary>The prices by feat.</summary>
    public IReadOnlyDictionary<ActionFeat, ActionConfig> ActionIncomes { get; }

    protected override string DebugKey => "Debug_ActionPhase_Mode";
}
