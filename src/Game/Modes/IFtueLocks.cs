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

/// <summary>New players see everything.</summary>
public sealed class NoFtueLocks : IFtueLocks
{
    public bool IsStoreLocked => false;
    public bool IsInventoryLocked => false;
    public int StoreUnlockWins => 0;
    public int InventoryUnlockWins => 0;
}
