using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip that pushes a transform, which swings back to its present value.</summary>
public sealed class PunchTweenClip : TweenClip
{
    public TransformTargetField Target { get; init; } = new();
    public TransformModeField Mode { get; init; } = new();
    public Vector3 Direction { get; set; } = Vector3.One;

    /// <summary>Oscillations per second.</summary>
    public int Vibrato { get; init; } = 10;

    /// <summary>Amplitude of the swing to the other side, from 0 (none) to 1.</summary>
    public float Elasticity { get; init; } = 1;

    public override string GetTitleLabel(SceneObject host) => $"Punch {Mode.Transform} [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target.Get(host);
        return Mode.Transform switch
        {
            TransformFieldType.Position => target.PunchPosition(Direction, Duration, Vibrato, Elasticity),
            TransformFieldType.Rotation => target.PunchRotation(Direction, Duration, Vibrato, Elasticity),
            TransformFieldType.Scale => target.PunchScale(Direction, Duration, Vibrato, Elasticity),
            _ => throw Mode.OutOfRange(),
        };
    }
}
