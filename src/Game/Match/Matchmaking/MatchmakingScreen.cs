using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Leads from the lobby into a match. It covers everything, so that the arena can be loaded behind it.</summary>
public abstract class MatchmakingScreen : UiScreenBase
{
    [Inject] private readonly CameraList cameras = null!;

    private IDisposable? cover;

    public required FighterCorner Enemy { get; set; }
    public required FighterCorner Player { get; set; }

    /// <summary>Says that an opponent is looked for.</summary>
    public required SceneObject Searching { get; set; }

    /// <summary>The opponent is shown now.</summary>
    public event Action? OnEnemyFound;

    /// <summary>How many faces run past while an opponent is looked for.</summary>
    public virtual int SpinAvatarsCount => 0;

    /// <summary>Nothing behind the screen is to be seen any more.</summary>
    public bool IsIntroComplete { get; private set; }

    /// <summary>Says who meets whom, and lets the screen arrive. The opponent stays hidden until <see cref="StartFlow"/>.</summary>
    public abstract void Initialize(MatchmakingInitializeData data);

    /// <summary>Presents the opponent, as soon as the search has lasted long enough, and ends when the arena lies open.</summary>
    public abstract Task StartFlow(CancellationToken cancel);

    protected override void OnDestroy()
    {
        UncoverWorld();
        base.OnDestroy();
    }

    /// <summary>The screen has arrived.</summary>
    protected void Shut()
    {
        IsIntroComplete = true;
        CoverWorld();
    }

    /// <summary>What nobody sees need not be drawn.</summary>
    protected void CoverWorld() => cover ??= cameras.Covers.Take();

    protected void UncoverWorld()
    {
        cover?.Dispose();
        cover = null;
    }

    protected void TellEnemyFound() => OnEnemyFound.Raise(this);
}
