using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>Which feats the player has discovered, and the draws by which he discovers more.</summary>
public interface IDiscoveryActionsModel
{
    bool IsEnabled { get; }

    /// <summary>The levels of the feats that can be drawn; 0 for one that is unknown.</summary>
    IReadOnlyDictionary<ActionFeat, int> FeatLevels { get; }

    /// <summary>What the next draw costs, in money.</summary>
    int NextUpgradePrice { get; }

    /// <summary>Nothing is left to draw: all feats have all their stars.</summary>
    bool IsComplete { get; }

    /// <summary>Draws that the player has earned and not used; none when nothing is left to draw.</summary>
    int AvailableDraws { get; }

    /// <summary>The share by which each star after the first raises the money of a feat.</summary>
    float RewardPerStar { get; }

    bool IsDiscoveredFeat(ActionFeat feat);

    /// <summary>The factor of a feat's money for its stars.</summary>
    float GetDiscoveryMultiplier(ActionFeat feat);

    /// <summary>Pays for a draw that raises some feat, rare ones more rarely. Unknown feats come first.</summary>
    bool TryUpgradeRandomFeat();
}
