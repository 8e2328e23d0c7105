using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Filling of a progress bar: a glossy strip with a round end, whose length is FillAmount.</summary>
public sealed class BarFill : Graphic
{
    private Stick? stick;

    public BarFill() => IsHitTarget = false;

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Green;

    protected override bool IsCutByFilling => false;

    protected override void Draw(Painter painter, float width, float height)
    {
        if (stick?.Tone != Tone) stick = new(Tone);
        painter.Skin(stick, Math.Max(height, width * FillAmount), height, Color);
    }

    private sealed record Stick(Tone Tone) : Skin
    {
        public override float Ends => 32;

        public override void Draw(Painter painter, float width, float height)
        {
            var radius = height / 2;
            painter.Box(0, 0, width, height, radius, Tone.Top, Tone.Bottom);
            painter.Box(radius * 0.6f, height * 0.12f, width - radius * 1.2f, height * 0.3f, height * 0.15f, Color.White.WithAlpha(0.45f));
            painter.Frame(1, 1, width - 2, height - 2, radius - 1, 2, Tone.Lip.WithAlpha(0.5f));
        }
    }
}
