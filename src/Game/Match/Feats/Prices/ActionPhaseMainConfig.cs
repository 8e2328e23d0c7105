using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Served setting that selects the price list of feats.</summary>
public sealed record ActionPhaseMainConfig : BaseRemoteConfig
{
    public int ActionsConfigID { get; init; }
}
