using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Highlights a number that has just grown: scales it up in another colour for a moment. The pivot keeps its place.</summary>
public sealed class UpgradeValuePunch : Component
{
    private const float GrowDuration = 0.15f; // seconds
    private const float HoldDuration = 0.25f;
    private const float ShrinkDuration = 0.4f;

    private static readonly Color Highlight = new(0.3f, 1, 0.3f);

    private Sequence? punch;
    private Vector3 size;
    private Color color;

    public float PeakScale { get; set; } = 2;

    public void Play()
    {
        Restore();
        var number = Object.Require<Label>();
        (size, color) = (Transform.Scale, number.Color);
        punch = new Sequence()
            .Append(Transform.ScaleTo(size * PeakScale, GrowDuration).With(Ease.OutBack)).Join(number.ColorTo(Highlight, GrowDuration))
            .Wait(HoldDuration)
            .Append(Transform.ScaleTo(size, ShrinkDuration).With(Ease.InOutQuad)).Join(number.ColorTo(color, ShrinkDuration));
        punch.Then(Restore);
    }

    protected override void OnDisable() => Restore();

    private void Restore()
    {
        if (punch is null) return;
        punch.Kill();
        punch = null;
        (Transform.Scale, Object.Require<Label>().Color) = (size, color);
    }
}
