using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>Discovered feats, and the draws that discover more.</summary>
public interface IDiscoveryActionsModel
{
    bool IsEnabled { get; }

    /// <summary>The levels of the feats that can be drawn; 0 for an undiscovered one.</summary>
    IReadOnlyDictionary<ActionFeat, int> FeatLevels { get; }

    /// <summary>The price of the next draw, in money.</summary>
    int NextUpgradePrice { get; }

    /// <summary>Whether all feats have all their stars, so that nothing is left to draw.</summary>
    bool IsComplete { get; }

    /// <summary>Granted draws that are not used yet; none when nothing is left to draw.</summary>
    int AvailableDraws { get; }

    bool IsDiscoveredFeat(ActionFeat feat);

    /// <summary>Pays for a draw that raises the level of a random feat. Rare feats are less likely.</summary>
    bool TryUpgradeRandomFeat();
}
