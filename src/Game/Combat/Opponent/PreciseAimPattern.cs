using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Knows what he wants: one movement, then a held breath.</summary>
public sealed class PreciseAimPattern : AbstractAimingPattern
{
    /// <summary>The part of the time in which he moves.</summary>
    public int PercentOfDurationForAiming { get; init; }

    public override async Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel)
    {
        var turning = seconds * PercentOfDurationForAiming / 100;
        await Turn(enemy, angles, turning, Ease.InOutSine, cancel);
        await Wait.Seconds(seconds - turning, cancel: cancel);
        await enemy.WaitUntilDrawn(cancel);
    }
}
