using Farshot.Game.Core;

namespace Farshot.Game.Items.Economy;

/// <summary>Level numbers of the ladder's matches. The opponents' strength and the money for a win depend on them.</summary>
public sealed class LevelProgressionManager(IGameplayManager games)
{
    /// <summary>The number of the next match to win, starting with 1.</summary>
    public int CurrentLevel => games.GlobalGamesWon + 1;
}
