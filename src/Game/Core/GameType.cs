namespace Farshot.Game.Core;

/// <summary>Game modes. The numbers are used in reports.</summary>
public enum GameType
{
    /// <summary>A match of the ladder.</summary>
    Regular = 0,
    Rudiro = 1,
    Survival = 2,
}
