using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Ladder;

/// <summary>Finds the level for a place on the ladder. There is always a result, even with invalid settings; each fault is logged once.</summary>
public sealed class ArenaLevels
{
    private readonly LevelDatabase levels;
    private readonly ArenaPlacementResolver placements;
    private readonly HashSet<string> reported = [];

    public ArenaLevels(LevelDatabase levels, ArenaPlacementResolver placements, EnemyDatabase enemies, RemoteConfigsManager configs)
    {
        (this.levels, this.placements) = (levels, placements);
        levels.ApplyDataFromJson(configs.Get<LevelDatabaseConfig>().JsonText?.ToString(), id => enemies.GetEnemyById(id) is not null);
    }

    /// <summary>The level after a number of wins.</summary>
    public LevelData? Find(int wins)
    {
        var place = placements.Resolve(wins);
        if (levels.GetLevelById(place.LevelDesignId) is { } level) return level;
        var fault = place.ArenaId.Length == 0 ? $"No arena resolved for wins={wins}"
            : place.LevelDesignId.Length == 0 ? $"No LevelOrder configured for arena {place.ArenaId}"
            : $"Unknown level design ID {place.LevelDesignId} in arena {place.ArenaId}";
        if (reported.Add(fault)) Log.Error($"[ArenaV2] {fault}");
        return FirstOf(place.ArenaId);
    }

    /// <summary>A level of one arena, by its number from 0.</summary>
    public LevelData? Find(string arenaId, int number)
    {
        var order = placements.GetLevelOrder(arenaId);
        return (order.Count > 0 ? levels.GetLevelById(order[Math.Max(0, number) % order.Count]) : null) ?? FirstOf(arenaId);
    }

    /// <summary>The first level of the arena that exists; without one, the first of any arena, or any at all.</summary>
    private LevelData? FirstOf(string arenaId) =>
        placements.ArenaOrder.Prepend(arenaId).SelectMany(placements.GetLevelOrder).Select(levels.GetLevelById)
            .FirstOrDefault(static level => level is not null)
        ?? levels.GetFirstValidLevel();
}
