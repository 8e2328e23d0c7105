namespace Farshot.Game.Match.Matchmaking;

/// <summary>A screen that leads from the lobby into a match. It covers everything, so that the arena can be loaded behind it.</summary>
public interface IMatchmakingView
{
    /// <summary>The opponent is shown now.</summary>
    event Action? OnEnemyFound;

    /// <summary>How many faces run past while an opponent is looked for.</summary>
    int SpinAvatarsCount { get; }

    /// <summary>Nothing behind the screen is to be seen any more.</summary>
    bool IsIntroComplete { get; }

    /// <summary>Says who meets whom, and lets the screen arrive. The opponent stays hidden until <see cref="StartFlow"/>.</summary>
    void Initialize(MatchmakingInitializeData data);

    /// <summary>Presents the opponent, as soon as the search has lasted long enough, and ends when the arena lies open.</summary>
    Task StartFlow(CancellationToken cancel);
}
