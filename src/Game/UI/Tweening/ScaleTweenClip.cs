using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for a scale, between two values or along a curve.</summary>
public sealed class ScaleTweenClip : TweenTransformClip
{
    /// <summary>Whether the custom curve is the scale itself, for all axes; start and finish are ignored.</summary>
    public bool DirectCurveMode { get; init; }

    public override string GetTitleLabel(SceneObject host) => $"Scale [{Target.GetLabel(host)}]";

    protected override Ease? GetEase() => DirectCurveMode ? null : base.GetEase();

    protected override Tween CreateTween(SceneObject host)
    {
        var (target, axes) = (Target.Get(host), Axis.Axes);
        ApplyStart(host, target, Axes.All, static transform => transform.Scale, static (transform, scale) => transform.Scale = scale);
        if (axes is Axes.None) return new Sequence();
        if (DirectCurveMode && axes is Axes.All)
            return Tween.Run(target, (scaled, progress) => scaled.Scale = new(Curve.CustomCurve[progress]), Duration);
        return target.ScaleTo(Finish.Get(host, host.Transform, static transform => transform.Scale), Duration, axes);
    }
}
