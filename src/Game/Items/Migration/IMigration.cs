using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>Takes a saved inventory from one version to the next.</summary>
public interface IMigration
{
    /// <summary>Changes the inventory, and says whether the player should hear of it.</summary>
    bool Migrate(InventoryState state, DatabaseManager databaseManager, IMigrationAnalytics migrationAnalytics);
}
