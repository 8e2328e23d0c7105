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

    /// <summary>Draws that the player has earned and not used.</summary>
    int AvailableDraws { get; }

    bool IsDiscoveredFeat(ActionFeat feat);

    /// <summary>Pays for a draw that raises some feat, rare ones more rarely.</summary>
    bool TryUpgradeRandomFeat();
}
