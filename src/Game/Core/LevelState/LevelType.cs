namespace Farshot.Game.Core.LevelState;

/// <summary>Kind of a match: on the ladder or in a tourney.</summary>
public enum LevelType
{
    /// <summary>A match of the ladder.</summary>
    Tournament,

    /// <summary>A ranked match, survival among them.</summary>
    Ranked,
}
