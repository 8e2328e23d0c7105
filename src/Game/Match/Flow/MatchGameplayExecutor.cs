using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.LevelState;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Runs one match of the ladder, from the loaded scene to the recorded result. A match whose scene is closed before its end
/// stops where it is and counts as never played; one that breaks leads back to the menu.
/// </summary>
public sealed class MatchGameplayExecutor : Component
{
    [Inject] private readonly Scope services = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly LevelStateManager state = null!;
    [Inject] private readonly LoadingManager loading = null!;

    private MatchStartFlow? start;

    public required Player Player { get; set; }
    public required Enemy Enemy { get; set; }

    protected override void OnStart() => Run().Forget();

    protected override void OnDestroy() => start?.Dispose();

    private async Task Run()
    {
        try { await Execute(); }
        catch (Exception error) when (!WhileAlive.IsCancellationRequested)
        {
            Log.Error("The match cannot go on", error);
            await loading.LoadMainMenuScene();
        }
    }

    private async Task Execute()
    {
        state.ClearState();
        state.CreateState();
        MatchGameplayDependencies match = new()
        {
            Player = Player,
            Enemy = Enemy,
            LevelInfo = ladder.TemporaryLevelInfo ?? throw new InvalidOperationException("Nobody has settled how the match is played."),
            WhilePlayed = WhileAlive,
        };
        services.Inject(match);
        start = new(match);
        await start.Execute();
        MatchMainLoopFlow rounds = new(match);
        while (await rounds.ExecutePlayerFirst()) { }
        await new MatchEndFlow(match).Execute();
    }
}
