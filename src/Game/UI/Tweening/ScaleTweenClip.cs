using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

public sealed class ScaleTweenClip : TweenTransformClip
{
    /// <summary>The size itself over time, alike on all axes, in place of start and finish: 0, 1.2, 1.</summary>
    public Curve? DirectCurve { get; set; }

    protected override bool BendsTime => DirectCurve is null;

    protected override Vector3 Get(Transform target) => target.Scale;

    protected override void Set(Transform target, Vector3 start) => target.Scale = start;

    protected override Tween CreateTween(Transform target, Vector3 finish) => DirectCurve is { } curve
        ? Tween.Run(target, (scaled, share) => scaled.Scale = new(curve[share]), Duration)
        : target.ScaleTo(finish, Duration, Axis);
}
