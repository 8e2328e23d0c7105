using System.Numerics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>A way in which the opponent's arms come to the angle that he has in mind.</summary>
public abstract class AbstractAimingPattern
{
    /// <summary>How often it is chosen, compared with the others.</summary>
    public int PatternChance { get; init; }

    /// <param name="angles">How the rotator stands in the end: pitch, yaw and roll.</param>
    /// <returns>Ends when the rotator stands so and the fighter can shoot.</returns>
    public abstract Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel);

    protected static Task Turn(EnemyController enemy, Vector3 angles, float seconds, Ease ease, CancellationToken cancel) =>
        enemy.Rotator.Transform.TurnLocalTo(angles, seconds).With(ease).Completion(cancel);
}
