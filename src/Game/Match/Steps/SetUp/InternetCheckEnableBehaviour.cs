using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>
/// From now on a match is stopped while the connection is lost, and left when it does not come back. The steps that wait for
/// the connection and that end the watch are made from this one.
/// </summary>
public sealed class InternetCheckEnableBehaviour(Player player) : InstantBehaviour
{
    [Inject] private readonly PlaneModeController connection = null!;
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly IRankedManager tourney = null!;

    private MatchInternetChecker? checker;

    /// <summary>The first match of a tourney is played also without a connection.</summary>
    public bool ExceptInLessons { get; init; }

    private bool IsLesson => tourney is { MatchIsRunning: true, IsTutorial: true };

    /// <summary>Nobody shoots at a player who may not answer.</summary>
    public IGameplayBehaviour WaitInternetConnection() => new Waiting(this);

    public IGameplayBehaviour Disable() => new End(this);

    public override void Release() => checker?.StopChecking();

    protected override void Execute()
    {
        if (ExceptInLessons && IsLesson) return;
        checker = new(player.PlayerController!, connection, loading);
        checker.StartChecking();
    }

    private sealed class Waiting(InternetCheckEnableBehaviour check) : IGameplayBehaviour
    {
        public async Task<bool> Execute(CancellationToken cancel)
        {
            if (check.checker is { } checker) await checker.WaitForConnection(cancel);
            return true;
        }
    }

    private sealed class End(InternetCheckEnableBehaviour check) : InstantBehaviour
    {
        protected override void Execute() => check.checker?.StopChecking();
    }
}
