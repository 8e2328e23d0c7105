using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Base of the match controllers; runs one match once its scene is open. Each kind of match implements <see cref="Play"/> with the
/// shared parts for the start and the rounds. Leaving the match cancels it; an exception leads back to the menu.
/// </summary>
public abstract class MatchGameplayExecutor(MatchTemplate.Duel duel) : Component
{
    [Inject] private readonly Scope services = null!;
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly GameplayViewController hud = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly CurrentMatch current = null!;
    [Inject] private readonly LevelStateManager state = null!;
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly Lifecycle lifecycle = null!;

    private readonly CancellationTokenSource left = new();
    private IDisposable? running;
    private MatchPositionChangeHandler? moves;

    protected MatchStartFlow Start { get; private set; } = null!;
    protected MatchMainLoopFlow Rounds { get; private set; } = null!;

    /// <summary>Cancelled as soon as the match is left. Pass it to every wait of a match.</summary>
    protected CancellationToken WhilePlayed => left.Token;

    /// <summary>Whether the player's statistics of the last match continue in this one.</summary>
    protected virtual bool KeepsCounts => false;

    /// <summary>The whole match, from the first preparation to the result.</summary>
    protected abstract Task Play(MatchGameplayDependencies match);

    /// <summary>Injects services into a part of the match.</summary>
    protected T WithServices<T>(T part) where T : class
    {
        services.Inject(part);
        return part;
    }

    /// <summary>
    /// Calls an action when the result is disposed or the window closes, so that a match counts even if the game is closed between
    /// the last hit and the result. The action must ignore undecided matches and repeated calls.
    /// </summary>
    protected IDisposable SettleWhenLeft(Action settle)
    {
        lifecycle.Quitting += settle;
        return new Release(() =>
        {
            lifecycle.Quitting -= settle;
            settle();
        });
    }

    protected override void OnEnable() => loading.OnMainMenuLoadStarted += left.Cancel;

    protected override void OnStart() => Run().Forget();

    protected override void OnDisable()
    {
        loading.OnMainMenuLoadStarted -= left.Cancel;
        left.Cancel();
    }

    protected override void OnDestroy()
    {
        Start?.Dispose();
        running?.Dispose();
        if (moves is not null) registry.RemoveData(MatchPositionChangeHandler.Id, moves);
    }

    private async Task Run()
    {
        try
        {
            var match = Begin();
            await Wait.NextFrame(WhilePlayed); // this frame already draws the new scene for the first time, behind the loading screen
            await Play(match);
        }
        catch (Exception error) when (!left.IsCancellationRequested)
        {
            Log.Error($"{this} failed; the match is left", error);
            await Wait.While(() => loading.IsLoading, WhileAlive); // the match's own scene may still be loading
            hud.Hide();
            await loading.LoadMainMenuScene();
        }
    }

    private MatchGameplayDependencies Begin()
    {
        states.EnterMatch(); // a new player's first duel starts without the lobby
        if (!KeepsCounts) state.ClearState(); // a match that was left early leaves its counts behind
        state.CreateState();
        var info = ladder.TemporaryLevelInfo ?? throw new InvalidOperationException("No match was prepared: ITournamentsManager.TemporaryLevelInfo is empty.");
        running = current.Run(info);
        var match = WithServices(new MatchGameplayDependencies
        {
            Duel = duel,
            LevelInfo = info,
            WhilePlayed = WhilePlayed,
        });
        moves = match.DebugMoves;
        registry.SetData(MatchPositionChangeHandler.Id, moves);
        Start = WithServices(new MatchStartFlow(match));
        Rounds = new(match);
        return match;
    }
}
