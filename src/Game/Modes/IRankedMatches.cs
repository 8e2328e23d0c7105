using Farshot.Game.Match.Difficulty;

namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about matches outside the ladder.</summary>
public interface IRankedMatches
{
    /// <summary>What is played now; the ladder when it is nothing else.</summary>
    GameModeType CurrentMode { get; }

    /// <summary>How much stronger than on the ladder the opponents of the present round are.</summary>
    float PowerMultiplier { get; }
}

/// <summary>There is only the ladder.</summary>
public sealed class NoRankedMatches : IRankedMatches
{
    public GameModeType CurrentMode => GameModeType.MainProgression;
    public float PowerMultiplier => 1;
}
