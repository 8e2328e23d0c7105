namespace Farshot.Game.Core;

/// <summary>What the rest of the game asks about the matches that were played.</summary>
public interface IGameplayManager
{
    int GlobalGamesPlayed { get; }

    /// <summary>By this the game opens up, and opponents grow.</summary>
    int GlobalGamesWon { get; }

    /// <summary>How many shots the player needed for his last win on the ladder; 0 when there was none since the game started.</summary>
    int ShotsOfLastWin => 0;

    /// <summary>Matches of every kind.</summary>
    int TotalGamesWon => GlobalGamesWon;

    /// <summary>The level by which rewards grow; it rises with every match won.</summary>
    int CurrentLevel => Math.Max(GlobalGamesWon - 1, 1);
}
