namespace Farshot.Game.Match.Ladder;

/// <summary>A step of the ladder.</summary>
/// <param name="Loop">How often the player has been through all arenas.</param>
/// <param name="LevelInArena">From 0.</param>
/// <param name="LevelDesignId">The level to play; empty when the arena names none.</param>
public readonly record struct ArenaPlacement(string ArenaId, int Loop, int LevelInArena, int LevelDesignIndex, string LevelDesignId);
