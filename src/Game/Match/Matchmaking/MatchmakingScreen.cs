using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Base of the matchmaking screens. They cover everything, so that the arena can be loaded behind them.</summary>
public abstract class MatchmakingScreen : UiScreenBase
{
    [Inject] private readonly CameraList cameras = null!;

    private IDisposable? cover;

    public required FighterCorner Enemy { get; set; }
    public required FighterCorner Player { get; set; }

    /// <summary>Message for the time before the opponent is shown.</summary>
    public required SceneObject Searching { get; set; }

    /// <summary>Raised when the opponent is shown.</summary>
    public event Action? OnEnemyFound;

    /// <summary>The number of portraits that spin during the search.</summary>
    public virtual int SpinAvatarsCount => 0;

    /// <summary>The screen covers everything behind it.</summary>
    public bool IsIntroComplete { get; private set; }

    /// <summary>Sets the fighters and starts the opening animation. The opponent stays hidden until <see cref="StartFlow"/>.</summary>
    public abstract void Initialize(MatchmakingInitializeData data);

    /// <summary>Shows the opponent once the search has lasted long enough. Completes when the arena is visible.</summary>
    public abstract Task StartFlow(CancellationToken cancel);

    protected override void OnDestroy()
    {
        UncoverWorld();
        base.OnDestroy();
    }

    /// <summary>Called at the end of the opening animation.</summary>
    protected void CompleteIntro()
    {
        IsIntroComplete = true;
        CoverWorld();
    }

    /// <summary>Stops rendering the world behind the screen.</summary>
    protected void CoverWorld() => cover ??= cameras.Covers.Take();

    protected void UncoverWorld()
    {
        cover?.Dispose();
        cover = null;
    }

    protected void TellEnemyFound() => OnEnemyFound.Raise(this);
}
