using Farshot.Engine;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Table of the opponents' combat power by level. Between the rows the power grows with each level.</summary>
/// <remarks>Exact decimal numbers, rounded at every level: the rows were tuned this way.</remarks>
public sealed class LevelPowerTable
{
    private readonly SortedList<int, LevelProgressionPowerEntry> rows = [];

    private LevelPowerTable() { }

    /// <summary>Returns null when the table lacks the power of the first opponent.</summary>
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

    /// <summary>The row that applies to a level; the first one for lower levels.</summary>
    public LevelProgressionPowerEntry GetKeyEntry(int level)
    {
        var row = 0;
        while (row + 1 < rows.Count && rows.Keys[row + 1] <= level) row++;
        return rows.Values[row];
    }

    public int GetTargetPower(int level)
    {
        if (level < 1)
        {
            Log.Warning($"[LevelProgressionPowerConfig] Invalid level {level}, using level 1");
            level = 1;
        }
        var row = GetKeyEntry(level);
        var power = row.BasePower;
        for (var reached = row.LevelId; reached < level; reached++)
        {
            var next = Grow(power, row);
            if (next == power) break; // the power has stopped growing, so higher levels have the same
            power = next;
        }
        return power;
    }

    private static int Grow(int power, LevelProgressionPowerEntry row) =>
        (int)Math.Min(Math.Round(power * row.PowerMultiplier, MidpointRounding.AwayFromZero), int.MaxValue);
}
