using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Aiming pattern with one or two trial angles and pauses before the final one.</summary>
public class MethinksAimPattern(RandomSource random) : AbstractAimingPattern
{
    private const float LongAim = 1.6f; // seconds; longer aims have a second trial angle
    private const int ChanceAimingLookUp = 70; // per cent; the other trial angles are lower

    /// <summary>Range of the trial angles' distance, in degrees.</summary>
    public float MinAimingAngle { get; init; }
    public float MaxAimingAngle { get; init; }

    /// <summary>In seconds, as part of the whole aim.</summary>
    public float PausesBetweenAnglesDuration { get; init; }
    public float DelayAfterFinalAngleFound { get; init; }

    public override async Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel)
    {
        var left = MathF.Max(0, seconds - DelayAfterFinalAngleFound);
        var looks = CountLooks(left);
        var step = MathF.Max(0, left - looks * PausesBetweenAnglesDuration) / (looks + 1);
        for (var look = 0; look < looks; look++)
        {
            await Turn(enemy, angles with { X = ChoosePitch(enemy) }, step, cancel);
            await Wait.Seconds(PausesBetweenAnglesDuration, cancel: cancel);
        }
        await Turn(enemy, angles, step, cancel);
        await Wait.Seconds(DelayAfterFinalAngleFound, cancel: cancel);
        await enemy.WaitUntilDrawn(cancel);
    }

    protected virtual int CountLooks(float seconds) => seconds > LongAim ? 2 : 1;

    protected virtual float ChoosePitch(EnemyController enemy)
    {
        var way = random.Range(MinAimingAngle, MaxAimingAngle);
        return random.Range(0, 100) < ChanceAimingLookUp ? -way : way;
    }
}
