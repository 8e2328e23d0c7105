namespace Farshot.Game.Match.Difficulty;

/// <summary>The defeats at the player's present match, and how he has fared before, as they are saved.</summary>
public sealed class LevelDifficultyData
{
    /// <summary>How many matches the player had won then.</summary>
    public int Level { get; set; }

    public int FailCounter { get; set; }

    /// <summary>How often the player has been helped.</summary>
    public int MultiplierIndex { get; set; }

    /// <summary>Grows with each win, most with those of few shots, and falls with each defeat, within what the settings tell apart.</summary>
    public int Form { get; set; }
}
