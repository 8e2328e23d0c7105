namespace Farshot.Game.Match.Difficulty;

/// <summary>The kind of match for which an opponent is generated.</summary>
public enum GameModeType
{
    /// <summary>The ladder of arenas.</summary>
    MainProgression = 0,

    /// <summary>Ring matches of a tournament.</summary>
    Rudiro = 1,
    Survival = 2,
}
