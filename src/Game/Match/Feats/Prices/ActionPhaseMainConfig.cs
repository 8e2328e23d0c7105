using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Says which list of prices counts.</summary>
public sealed class ActionPhaseMainConfig : BaseRemoteConfig
{
    public int ActionsConfigID { get; set; }
}
