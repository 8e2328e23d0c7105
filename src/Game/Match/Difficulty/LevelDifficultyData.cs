namespace Farshot.Game.Match.Difficulty;

/// <summary>Save data of the adaptive difficulty: defeats at the present match.</summary>
public sealed class LevelDifficultyData
{
    /// <summary>The number of won matches to which the record belongs.</summary>
    public int Level { get; set; }

    public int FailCounter { get; set; }

    /// <summary>How often the difficulty was lowered.</summary>
    public int MultiplierIndex { get; set; }
}
