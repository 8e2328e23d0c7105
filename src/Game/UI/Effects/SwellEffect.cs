using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>
/// Pulse animation: scales an object up and back once, optionally in another colour, to mark what the player lacks. A call
/// during the animation does not restart it.
/// </summary>
public sealed class SwellEffect : Component
{
    private Sequence? swelling;
    private Vector3 size;
    private Color color;

    public void Play(float seconds = 0.3f, float scale = 1.2f, Color? tint = null)
    {
        if (swelling is not null || !IsRunning) return;
        size = Transform.Scale;
        if (Object.Get<Graphic>() is { } graphic)
        {
            color = graphic.Color;
            graphic.Color = tint ?? color;
        }
        swelling = new Sequence().Append(Transform.ScaleTo(size * scale, seconds / 2)).Append(Transform.ScaleTo(size, seconds / 2));
        swelling.On(TweenClock.Unscaled).Then(Restore);
    }

    protected override void OnDisable() => Restore();

    private void Restore()
    {
        if (swelling is null) return;
        swelling.Kill();
        swelling = null;
        Transform.Scale = size;
        Object.Get<Graphic>()?.Color = color;
    }
}
