namespace Farshot.Game.Match.Difficulty;

/// <summary>Difficulty of an opponent relative to the player.</summary>
public enum DifficultyScenario
{
    /// <summary>Not calculated yet since the game started.</summary>
    None = 0,
    EasyMode = 1,
    Normal = 2,
    HardMode = 3,
    InsaneMode = 4,
}
