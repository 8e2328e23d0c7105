using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Migration;

public sealed class EquipmentMigrationRemoteConfig
{
    /// <summary>Saves are migrated up to this version.</summary>
    public int Version { get; set; } = InventoryState.CurrentVersion;
}
