using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Lets the graphic beside it breathe: what lies on it can be had.</summary>
public sealed class PulsingGlow : Component
{
    private Vector3? restScale;

    public float MinAlpha { get; set; } = 0.15f;
    public float MaxAlpha { get; set; } = 1;
    public float MaxScale { get; set; } = 1.04f;

    /// <summary>Seconds for the way up, for the way down, and until it begins anew.</summary>
    public float FadeInDuration { get; set; } = 0.9f;
    public float FadeOutDuration { get; set; } = 0.9f;
    public float OffDuration { get; set; } = 1.4f;

    public void SetVisible(bool isVisible) => Object.Active = isVisible;

    protected override void OnEnable()
    {
        var glow = Object.Require<Graphic>();
        var rest = restScale ??= Transform.Scale;
        (Transform.Scale, glow.Alpha) = (rest, MinAlpha);
        new Sequence()
            .Append(glow.FadeTo(MaxAlpha, FadeInDuration).With(Ease.InOutSine)).Join(Transform.ScaleTo(rest * MaxScale, FadeInDuration).With(Ease.InOutSine))
            .Append(glow.FadeTo(MinAlpha, FadeOutDuration).With(Ease.InOutSine)).Join(Transform.ScaleTo(rest, FadeOutDuration).With(Ease.InOutSine))
            .Wait(OffDuration).Repeat().While(this);
    }

    protected override void OnDisable() => Transform.Scale = restScale ?? Transform.Scale;
}
