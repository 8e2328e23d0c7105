using Farshot.Engine;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// Maps the number of won matches to a position on the ladder. After the last arena the player starts again in the first, where more
/// wins may be needed than before.
/// </summary>
public sealed class ArenaPlacementResolver
{
    private const int DefaultArenaLength = 10;
    private const int LongestArena = 100_000; // limits served lengths, since they are added up

    private readonly Dictionary<string, IReadOnlyList<int>> lengths = [];
    private readonly Dictionary<string, IReadOnlyList<string>> levelOrders = [];
    private readonly List<string> arenaOrder = [];

    public ArenaPlacementResolver(IReadOnlyList<ArenaLengthEntry> arenas)
    {
        foreach (var arena in arenas)
        {
            arenaOrder.Add(arena.ArenaId);
            if (arena.Sequence is { Count: > 0 } sequence) lengths[arena.ArenaId] = sequence;
            else Log.Warning($"[ArenaV2] Arena {arena.ArenaId} is missing Sequence");
            if (arena.LevelOrder is { Count: > 0 } levels) levelOrders[arena.ArenaId] = levels;
        }
    }

    public IReadOnlyList<string> ArenaOrder => arenaOrder;

    /// <summary>The first loop from which on all loops are equally long.</summary>
    private int SteadyLoop => lengths.Values.Select(static sequence => sequence.Count - 1).DefaultIfEmpty(0).Max();

    /// <summary>The levels of an arena; empty for an unknown one.</summary>
    public IReadOnlyList<string> GetLevelOrder(string arenaId) => levelOrders.GetValueOrDefault(arenaId) ?? [];

    /// <summary>The position after a number of wins; without an arena when the ladder is empty.</summary>
    public ArenaPlacement Resolve(int totalWins)
    {
        if (arenaOrder.Count == 0) return new("", 0, 0, 0, "");
        var (loop, left) = (0, Math.Max(0, totalWins));
        for (; loop < SteadyLoop && left >= GetLoopLength(loop); loop++) left -= GetLoopLength(loop);
        if (loop == SteadyLoop)
        {
            loop += left / GetLoopLength(loop);
            left %= GetLoopLength(loop);
        }
        var arena = 0;
        for (; left >= GetArenaLength(arenaOrder[arena], loop); arena++) left -= GetArenaLength(arenaOrder[arena], loop);
        return BuildPlacement(arenaOrder[arena], loop, left);
    }

    private ArenaPlacement BuildPlacement(string arenaId, int loop, int level)
    {
        var levels = GetLevelOrder(arenaId);
        return levels.Count == 0 ? new(arenaId, loop, level, 0, "") : new(arenaId, loop, level, level % levels.Count, levels[level % levels.Count]);
    }

    private int GetLoopLength(int loop) => arenaOrder.Sum(arena => GetArenaLength(arena, loop));

    private int GetArenaLength(string arenaId, int loop) =>
        lengths.TryGetValue(arenaId, out var sequence) ? Math.Clamp(sequence[Math.Min(loop, sequence.Count - 1)], 1, LongestArena) : DefaultArenaLength;
}
