using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Runs the migrations of a saved inventory, one version after the other. Each step works on a copy, so that a failed one
/// changes nothing and is skipped.
/// </summary>
public sealed class EquipmentMigrator(EquipmentMigrationRemoteConfig config, RandomSource random)
{
    private readonly Dictionary<int, Func<IMigration?>> migrations = new()
    {
        [1] = static () => new ReduceEquipmentMigration(),
        [2] = static () => new PowerLevelMigrator(),
        [3] = () => new EquipmentReductionV2Migration(random),
        [4] = static () => null, // only the version number changed
    };

    /// <summary>Returns the migrated inventory, and the versions whose migration the player should be informed about.</summary>
    public (InventoryState State, IReadOnlyList<int> Changed) Migrate(InventoryState state, DatabaseManager databaseManager,
        IMigrationAnalytics migrationAnalytics)
    {
        List<int> changed = [];
        var target = Math.Min(InventoryState.CurrentVersion, config.Version);
        for (var version = Math.Max(state.Version, 0); version < target; version++)
        {
            if (!migrations.TryGetValue(version, out var build))
            {
                Log.Error($"EquipmentMigrator - Missing migration for version {version}");
                continue;
            }
            var (copy, reports) = (InventoryLoader.Copy(state), new HeldReports());
            try
            {
                if (build()?.Migrate(copy, databaseManager, reports) is true) changed.Add(version);
                copy.Version = version + 1;
            }
            catch (Exception error)
            {
                Log.Error($"EquipmentMigrator - Migration failed for version {version}", error);
                continue;
            }
            state = copy;
            reports.Send(migrationAnalytics);
        }
        return (state, changed);
    }
}
