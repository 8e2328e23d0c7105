using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Brings a saved inventory up to date, one version after the other. Each step works on a copy: one that fails is passed over
/// and has changed nothing.
/// </summary>
public sealed class EquipmentMigrator(EquipmentMigrationRemoteConfig config, RandomSource random)
{
    private readonly Dictionary<int, Func<IMigration?>> migrations = new()
    {
        [1] = static () => new ReduceEquipmentMigration(),
        [2] = static () => new PowerLevelMigrator(),
        [3] = () => new EquipmentReductionV2Migration(random),
        [4] = static () => null, // only the number has changed
    };

    /// <summary>Returns the inventory as it is afterwards, and the versions whose step the player should hear of.</summary>
    public (InventoryState State, IReadOnlyList<int> Changed) Migrate(InventoryState state, DatabaseManager databaseManager,
        IMigrationAnalytics migrationAnalytics)
    {
        List<int> changed = [];
        var target = Math.Min(InventoryState.CurrentVersion, config.Version);
        for (var version = state.Version; version < target; version++)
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
