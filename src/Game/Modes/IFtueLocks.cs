namespace Farshot.Game.Modes;

/// <summary>Menu pages that are locked for new players.</summary>
public interface IFtueLocks
{
    bool IsStoreLocked { get; }
    bool IsInventoryLocked { get; }

    /// <summary>Wins that unlock them.</summary>
    int StoreUnlockWins { get; }
    int InventoryUnlockWins { get; }
}
