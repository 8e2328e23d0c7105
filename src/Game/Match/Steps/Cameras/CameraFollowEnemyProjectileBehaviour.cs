using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Shows the shot that an opponent has just made, or goes back to the player when it misses. False when he is dead.</summary>
public sealed class CameraFollowEnemyProjectileBehaviour(Character enemy) : IGameplayBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    /// <summary>All in seconds: how long a hit is looked at, and the way back from a shot that is not followed.</summary>
    public double DelayAfterHit { get; init; }
    public double DelayBeforeBackToPlayer { get; init; } = 0.1;
    public double DurationToPlayerTransition { get; init; } = 0.9;

    public Task<bool> Execute(CancellationToken cancel) => new EnemyProjectileCameraFollower(enemy)
    {
        DelayAfterHit = DelayAfterHit,
        DelayBeforeBackToPlayer = DelayBeforeBackToPlayer,
        TransitionToPlayerDuration = DurationToPlayerTransition,
        IsLandingAwaited = true,
    }.Execute(registry.GetData<ICamerasController>(ICamerasController.Id)!, cancel);
}
