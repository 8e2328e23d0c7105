using Farshot.Game.Core;

namespace Farshot.Game.Tests;

/// <summary>Fake match statistics of a player.</summary>
internal sealed class Career : IGameplayManager
{
    public int GlobalGamesPlayed { get; init; }
    public int GlobalGamesWon { get; set; }
    public int TotalGamesWon => GlobalGamesWon;
    public int CurrentLevel => Math.Max(GlobalGamesWon - 1, 1);

    public event Action? OnGameStarted { add { } remove { } }
    public event Action<int>? OnGlobalGamesWonChanged { add { } remove { } }
    public event Action<int>? OnGlobalGamesLoseChanged { add { } remove { } }
}
