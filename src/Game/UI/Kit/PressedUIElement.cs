using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>Shrinks an element while it is pressed, for elements without a face that could sink like that of a <see cref="ButtonLook"/>.</summary>
public sealed class PressedUIElement : Component, IPressLook
{
    private Tween? scaling;

    /// <summary>In seconds, for each direction.</summary>
    public float ScalingDuration { get; set; } = 0.08f;

    public Vector3 DefaultScale { get; set; } = new(1);
    public Vector3 PressedScale { get; set; } = new(0.85f);

    public void ShowPress(bool isDown)
    {
        scaling?.Kill();
        scaling = Transform.ScaleTo(isDown ? PressedScale : DefaultScale, ScalingDuration).On(TweenClock.Unscaled);
    }

    protected override void OnDisable()
    {
        if (scaling is null) return;
        scaling.Kill();
        scaling = null;
        Transform.Scale = DefaultScale;
    }
}
