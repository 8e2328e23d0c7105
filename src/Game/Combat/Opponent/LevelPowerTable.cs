using Farshot.Engine;

namespace Farshot.Game.Combat.Opponent;

/// <summary>How strong the opponent of each level is. Between the rows his power grows level by level.</summary>
/// <remarks>Exact decimal numbers, rounded at every level: this is how the rows were tuned.</remarks>
public sealed class LevelPowerTable
{
    private readonly SortedList<int, LevelProgressionPowerEntry> rows = [];

    private LevelPowerTable() { }

    /// <summary>Null for a table that does not say how strong the first opponent is.</summary>
    public static LevelPowerTable? Make(IEnumerable<LevelProgressionPowerEntry?>? entries)
    {
        LevelPowerTable table = new();
        foreach (var entry in (entries ?? []).OfType<LevelProgressionPowerEntry>().OrderBy(static entry => entry.LevelId))
        {
            if (entry.BasePower > 0) table.rows[entry.LevelId] = entry;
            else if (table.rows.Count > 0) table.rows[entry.LevelId] = entry with { BasePower = Grow(table.GetTargetPower(entry.LevelId - 1), entry) };
            else break;
        }
        if (table.rows.Count > 0)
        {
            Log.Info($"[LevelProgressionPowerConfig] Initialized Main Progression: {table.rows.Count} key levels");
            Log.Info($"[LevelProgressionPowerConfig]   Level 1: {table.GetTargetPower(1)}, Level 15: {table.GetTargetPower(15)}, Level 30: {table.GetTargetPower(30)}, Level 100: {table.GetTargetPower(100)}");
            return table;
        }
        if (entries is not null) Log.Error("[LevelProgressionPowerConfig] The power table has no power for its first level");
        return null;
    }

    /// <summary>The row that holds for a level; the first one for levels before it.</summary>
    public LevelProgressionPowerEntry GetKeyEntry(int level)
    {
        var row = 0;
        while (row + 1 < rows.Count && rows.Keys[row + 1] <= level) row++;
        return rows.Values[row];
    }

    public int GetTargetPower(int level)
    {
        if (level < 1) Log.Warning($"[LevelProgressionPowerConfig] Invalid level {level}, using level 1");
        var row = GetKeyEntry(level);
        var power = row.BasePower;
        for (var reached = row.LevelId; reached < level; reached++)
        {
            var next = Grow(power, row);
            if (next == power) break; // it will not grow any more, however high the level
            power = next;
        }
        return power;
    }

    private static int Grow(int power, LevelProgressionPowerEntry row) =>
        (int)Math.Min(Math.Round(power * row.PowerMultiplier, MidpointRounding.AwayFromZero), int.MaxValue);
}
