using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Aims in one movement, then holds before the shot.</summary>
public sealed class PreciseAimPattern : AbstractAimingPattern
{
    /// <summary>Share of the time spent moving, in per cent.</summary>
    public int PercentOfDurationForAiming { get; init; }

    public override async Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel)
    {
        var turning = seconds * PercentOfDurationForAiming / 100;
        await Turn(enemy, angles, turning, cancel);
        await Wait.Seconds(seconds - turning, cancel: cancel);
        await enemy.WaitUntilDrawn(cancel);
    }
}
