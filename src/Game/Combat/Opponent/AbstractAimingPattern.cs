using System.Numerics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Base of the aiming patterns: how the opponent's aim moves to the chosen angle.</summary>
public abstract class AbstractAimingPattern
{
    /// <summary>Relative probability.</summary>
    public int PatternChance { get; init; }

    /// <param name="angles">Final rotation of the rotator: pitch, yaw and roll.</param>
    /// <returns>Ends when the rotation is reached and the weapon is drawn.</returns>
    public abstract Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel);

    protected static Task Turn(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel) =>
        enemy.Rotator.Transform.TurnLocalTo(angles, seconds).With(Ease.Linear).Completion(cancel);
}
