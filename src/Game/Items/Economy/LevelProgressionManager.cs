using Farshot.Game.Core;

namespace Farshot.Game.Items.Economy;

/// <summary>Numbers the matches of the ladder: opponents and the money of a win grow by it.</summary>
public sealed class LevelProgressionManager(IGameplayManager games)
{
    /// <summary>The match that the player has to win next, from 1.</summary>
    public int CurrentLevel => games.GlobalGamesWon + 1;
}
