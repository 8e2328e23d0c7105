using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Round plate with a dark outline, lit from above.</summary>
public sealed record DiscSkin(Tone Tone) : Skin
{
    public override float Ends => float.PositiveInfinity; // no part of it can be stretched

    public override void Draw(Painter painter, float width, float height)
    {
        var radius = height / 2;
        painter.Shadow(3, 9, width - 6, height, radius, 16, KitColors.Shade.WithAlpha(0.4f));
        painter.Box(-5, -5, width + 10, height + 12, radius + 5, KitColors.Ink);
        painter.Box(0, 0, width, height, radius, Tone.Top, Tone.Bottom);
        painter.Rim(0, 0, width, height, radius, 5, Color.White.WithAlpha(0.45f));
        painter.Frame(9, 9, width - 18, height - 18, radius - 9, 3, Tone.Lip.WithAlpha(0.35f));
    }
}
