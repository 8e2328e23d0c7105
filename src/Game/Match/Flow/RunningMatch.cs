using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Plays a match once its scene is open. A match that is left, by whatever way, stops where it is; one that breaks leads
/// back to the menu.
/// </summary>
public abstract class RunningMatch : Component
{
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly IGameplayViewController hud = null!;

    private readonly CancellationTokenSource left = new();

    /// <summary>Cancelled as soon as the match is left. Every wait of a match takes it.</summary>
    protected CancellationToken WhilePlayed => left.Token;

    protected abstract Task Play();

    protected override void OnEnable() => loading.OnMainMenuLoadStarted += left.Cancel;

    protected override void OnStart() => Run().Forget();

    protected override void OnDisable()
    {
        loading.OnMainMenuLoadStarted -= left.Cancel;
        left.Cancel();
    }

    private async Task Run()
    {
        try { await Play(); }
        catch (Exception error) when (!left.IsCancellationRequested)
        {
            Log.Error($"{this} cannot go on", error);
            await Wait.While(() => loading.IsLoading, WhileAlive); // its own scene may not be through yet
            hud.Hide();
            await loading.LoadMainMenuScene();
        }
    }
}
