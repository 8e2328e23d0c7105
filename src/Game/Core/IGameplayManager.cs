namespace Farshot.Game.Core;

/// <summary>Statistics of the played matches, as the rest of the game sees them.</summary>
public interface IGameplayManager
{
    int GlobalGamesPlayed { get; }

    /// <summary>Wins on the ladder; they unlock features and raise the opponents' power.</summary>
    int GlobalGamesWon { get; }

    /// <summary>Wins in all modes.</summary>
    int TotalGamesWon { get; }

    /// <summary>The level by which rewards grow; it rises with every win.</summary>
    int CurrentLevel { get; }

    event Action? OnGameStarted;

    /// <summary>Raised by a win in any kind of match, with the number of ladder wins.</summary>
    event Action<int>? OnGlobalGamesWonChanged;

    /// <summary>Raised by a defeat in any kind of match, with the number of ladder defeats.</summary>
    event Action<int>? OnGlobalGamesLoseChanged;
}
