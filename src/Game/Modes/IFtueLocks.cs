namespace Farshot.Game.Modes;

/// <summary>Which pages of the menu a new player does not see yet.</summary>
public interface IFtueLocks
{
    bool IsStoreLocked { get; }
    bool IsInventoryLocked { get; }

    /// <summary>The wins that open them.</summary>
    int StoreUnlockWins { get; }
    int InventoryUnlockWins { get; }
}
