using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>Migration of a saved inventory from one version to the next.</summary>
public interface IMigration
{
    /// <summary>Changes the inventory, and returns whether the player should be informed.</summary>
    bool Migrate(InventoryState state, DatabaseManager databaseManager, IMigrationAnalytics migrationAnalytics);
}
