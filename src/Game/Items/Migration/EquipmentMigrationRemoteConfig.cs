using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Migration;

public sealed class EquipmentMigrationRemoteConfig
{
    /// <summary>Saves are brought up to this version and no further.</summary>
    public int Version { get; set; } = InventoryState.CurrentVersion;
}
