using Farshot.Engine;
using Farshot.Game.Config.Levels;

namespace Farshot.Game.Match.Ladder;

/// <summary>Finds the level for a place on the ladder. There always is one, whatever the settings name; each fault is logged once.</summary>
internal sealed class ArenaLevels(LevelDatabase levels, ArenaPlacementResolver placements)
{
    private readonly HashSet<string> reported = [];

    /// <summary>The level after so many wins.</summary>
    public LevelData? Find(int wins)
    {
        var place = placements.Resolve(wins);
        if (place.ArenaId.Length == 0) return Fallback(place.ArenaId, $"No arena resolved for wins={wins}");
        if (place.LevelDesignId.Length == 0) return Fallback(place.ArenaId, $"No LevelOrder configured for arena {place.ArenaId}");
        return levels.GetLevelById(place.LevelDesignId) ?? Fallback(place.ArenaId, $"Unknown level design ID {place.LevelDesignId} in arena {place.ArenaId}");
    }

    /// <summary>A level of one arena, by its number from 0.</summary>
    public LevelData? Find(string arenaId, int number)
    {
        var order = placements.GetLevelOrder(arenaId);
        return (order.Count > 0 ? levels.GetLevelById(order[Math.Max(0, number) % order.Count]) : null) ?? FirstOf(arenaId);
    }

    private LevelData? Fallback(string arenaId, string fault)
    {
        if (reported.Add(fault)) Log.Error($"[ArenaV2] {fault}");
        return FirstOf(arenaId);
    }

    /// <summary>The first level of the arena that exists; without one, the first of any arena, or any at all.</summary>
    private LevelData? FirstOf(string arenaId) => placements.ArenaOrder.Prepend(arenaId)
        .SelectMany(placements.GetLevelOrder)
        .Select(levels.GetLevelById)
        .FirstOrDefault(static level => level is not null) ?? levels.GetFirstValidLevel();
}
