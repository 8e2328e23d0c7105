namespace Farshot.Game.Match.Ladder;

/// <summary>A position on the ladder.</summary>
/// <param name="Loop">How often the player has finished all arenas.</param>
/// <param name="LevelInArena">From 0.</param>
/// <param name="LevelDesignId">The level to play; empty when the arena defines none.</param>
public readonly record struct ArenaPlacement(string ArenaId, int Loop, int LevelInArena, int LevelDesignIndex, string LevelDesignId);
