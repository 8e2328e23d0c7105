namespace Farshot.Game.Match.Difficulty;

/// <summary>For what kind of match an opponent is wanted.</summary>
public enum GameModeType
{
    /// <summary>The ladder of arenas.</summary>
    MainProgression = 0,

    /// <summary>The ring of a tournament.</summary>
    Rudiro = 1,
    Survival = 2,
}
