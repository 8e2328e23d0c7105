using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>What fills a bar: a glossy stick with a round end, as long as FillAmount says.</summary>
public sealed class BarFill : Graphic
{
    public BarFill() => IsHitTarget = false;

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Green;

    protected override bool IsCutByFilling => false;

    protected override void Draw(Painter painter, float width, float height)
    {
        var length = Math.Max(height, width * FillAmount);
        var radius = height / 2;
        painter.Box(0, 0, length, height, radius, Tone.Top, Tone.Bottom);
        painter.Box(radius * 0.6f, height * 0.12f, length - radius * 1.2f, height * 0.3f, height * 0.15f, Color.White.WithAlpha(0.45f));
        painter.Frame(1, 1, length - 2, height - 2, radius - 1, 2, Tone.Lip.WithAlpha(0.5f));
    }
}
