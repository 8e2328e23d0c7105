namespace Farshot.Game.Core;

/// <summary>What is played. The numbers are reported.</summary>
public enum GameType
{
    /// <summary>A match of the ladder.</summary>
    Regular = 0,
    Rudiro = 1,
    Survival = 2,
}
