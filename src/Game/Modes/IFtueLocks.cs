using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Modes;

/// <summary>Menu pages that are locked for new players.</summary>
public interface IFtueLocks
{
    bool IsStoreLocked { get; }
    bool IsInventoryLocked { get; }

    /// <summary>Wins that unlock them.</summary>
    int StoreUnlockWins { get; }
    int InventoryUnlockWins { get; }

    /// <summary>Seconds for which the message about a locked page is shown; null for a page without a lock of its own.</summary>
    float? FindMessageSeconds(GameState page);
}
