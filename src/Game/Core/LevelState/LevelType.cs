namespace Farshot.Game.Core.LevelState;

public enum LevelType
{
    /// <summary>A match of the ladder.</summary>
    Tournament,

    /// <summary>A ranked match, survival among them.</summary>
    Ranked,
}
