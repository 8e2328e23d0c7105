using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Lets the graphic beside it breathe: what lies on it can be had.</summary>
public sealed class PulsingGlow : Component
{
    private const float MinAlpha = 0.15f;
    private const float MaxAlpha = 1;
    private const float MaxScale = 1.04f;
    private const float FadeInDuration = 0.9f; // seconds
    private const float FadeOutDuration = 0.9f;
    private const float OffDuration = 1.4f;

    private Vector3? restScale;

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
