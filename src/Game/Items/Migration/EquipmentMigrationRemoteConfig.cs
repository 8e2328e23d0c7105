using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Migration;

/// <summary>Served settings of the migration of old inventories.</summary>
public sealed record EquipmentMigrationRemoteConfig
{
    /// <summary>Saves are migrated up to this version.</summary>
    public int Version { get; init; } = InventoryState.CurrentVersion;
}
