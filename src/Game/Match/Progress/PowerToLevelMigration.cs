using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Migration;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Save migration: early versions let players win far beyond the level of their equipment. It lowers such a player once to the matching
/// level and shows a message. Only saved equipment counts: a player without a saved inventory keeps all wins.
/// </summary>
public sealed class PowerToLevelMigration(DatabaseManager database, InventoryManager inventory, MigrationPopupManager popup, IMigrationAnalytics analytics)
{
    public const int LatestGamesProgressVersion = 1;

    private const int MinMigrationLevel = 35;
    private const int MaxSearchLevel = 500;
    private const string LevelingCasesKey = "Cases";

    /// <summary>Corrects the statistics and returns whether they must be saved. A failed correction is tried again at the next start.</summary>
    public bool Migrate(GamesPlayedStats stats)
    {
        if (stats.Version >= LatestGamesProgressVersion) return false;
        try { Correct(stats); }
        catch (Exception error)
        {
            Log.Error($"[PowerToLevelMigration] Failed: {error.Message}", error);
            return false;
        }
        stats.Version = LatestGamesProgressVersion;
        return true;
    }

    private void Correct(GamesPlayedStats stats)
    {
        if (stats.GamesWon <= MinMigrationLevel) return;
        var power = OldPower.ComputeBestLoadoutPower(inventory.SavedItems);
        if (power < 1) return;
        var (before, level) = (stats.GamesWon, Math.Clamp(FindLevel(power), MinMigrationLevel, stats.GamesWon));
        if (level == before) return;
        FixLevelingCaseProgress(before, level);
        popup.Schedule("LevelMigration", "LevelMigration");
        analytics.RegisterPowerReducedFix(before, level);
        (stats.GamesWon, stats.GamesPlayed) = (level, Math.Max(stats.GamesPlayed, level));
    }

    private static int FindLevel(int power)
    {
        var level = 1;
        while (level < MaxSearchLevel && OldPower.GetTargetPowerForLevel(level) < power) level++;
        return level;
    }

    /// <summary>Keeps the number of wins until the next chest.</summary>
    private void FixLevelingCaseProgress(int before, int after)
    {
        if (!int.TryParse(database.ReceiveString(LevelingCasesKey), CultureInfo.InvariantCulture, out var last) || after >= last) return;
        database.WriteSynchronously(LevelingCasesKey, Math.Max(0, after - Math.Max(0, before - last)).ToString(CultureInfo.InvariantCulture));
    }
}
