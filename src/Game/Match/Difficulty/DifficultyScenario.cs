namespace Farshot.Game.Match.Difficulty;

/// <summary>How an opponent compares with the player.</summary>
public enum DifficultyScenario
{
    /// <summary>Nothing has been decided since the game started.</summary>
    None = 0,
    EasyMode = 1,
    Normal = 2,
    HardMode = 3,
    InsaneMode = 4,
}
