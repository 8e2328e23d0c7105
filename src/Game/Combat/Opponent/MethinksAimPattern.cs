using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Tries an angle or two, thinks, and settles.</summary>
public class MethinksAimPattern(RandomSource random) : AbstractAimingPattern
{
    private const float LongAim = 0.9f; // seconds that are enough for a second look
    private const int ChanceAimingLookUp = 70; // per cent of his looks; in the others he tries it lower

    /// <summary>How far up or down he looks around, in degrees.</summary>
    public float MinAimingAngle { get; init; }
    public float MaxAimingAngle { get; init; }

    /// <summary>In seconds. When there is little time he also pauses less.</summary>
    public float PausesBetweenAnglesDuration { get; init; }
    public float DelayAfterFinalAngleFound { get; init; }

    public override async Task Aim(EnemyController enemy, Vector3 angles, float seconds, CancellationToken cancel)
    {
        var left = MathF.Max(0, seconds - DelayAfterFinalAngleFound);
        var looks = CountLooks(left);
        var pause = MathF.Min(PausesBetweenAnglesDuration, left / (3 * looks));
        var step = (left - looks * pause) / (looks + 1);
        for (var look = 0; look < looks; look++)
        {
            await Turn(enemy, angles with { X = ChoosePitch(enemy) }, step, Ease.InOutSine, cancel);
            await Wait.Seconds(pause, cancel: cancel);
        }
        await Turn(enemy, angles, step, Ease.OutSine, cancel);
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
