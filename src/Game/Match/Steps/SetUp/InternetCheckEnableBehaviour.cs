using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Connection;
using Farshot.Game.Config.Loading;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>
/// From now on a match is stopped while the connection is lost, and left when it does not come back. The steps that wait for
/// the connection and that end the watch are made from this one.
/// </summary>
public sealed class InternetCheckEnableBehaviour(Player player) : InstantBehaviour
{
    [Inject] private readonly PlaneModeController connection = null!;
    [Inject] private readonly LoadingManager loading = null!;

    private MatchInternetChecker? checker;

    /// <summary>In seconds.</summary>
    public double WaitReconnectDuration { get; init; } = 10;

    /// <summary>Nobody shoots at a player who may not answer.</summary>
    public IGameplayBehaviour WaitInternetConnection() => new Waiting(this);

    public IGameplayBehaviour Disable() => new End(this);

    public override void Release() => checker?.StopChecking();

    protected override void Execute()
    {
        checker = new(player.PlayerController!, connection, loading) { WaitReconnectDuration = WaitReconnectDuration };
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
