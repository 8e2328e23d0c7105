using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Skin of the bottom tab bar, and of the raised tab whose page is open.</summary>
public sealed record TabSkin(bool IsOpen) : Skin
{
    private static readonly Color StripTop = Color.Parse("#54478f");
    private static readonly Color StripBottom = Color.Parse("#3a2f6b");
    private static readonly Color StripEdge = Color.Parse("#7c6dc0");

    public override float Ends => IsOpen ? float.PositiveInfinity : 60;

    public override void Draw(Painter painter, float width, float height)
    {
        if (!IsOpen)
        {
            painter.Shadow(-60, 4, width + 120, height, 0, 30, KitColors.Shade.WithAlpha(0.6f));
            painter.Box(-60, 0, width + 120, height, 0, StripTop, StripBottom);
            painter.Box(-60, 0, width + 120, 6, 0, StripEdge);
            return;
        }
        painter.Box(-4, -4, width + 8, height + 60, 40, KitColors.Ink);
        painter.Box(0, 0, width, height + 56, 36, Tone.Blue.Top, Tone.Blue.Bottom);
        painter.Rim(0, 0, width, height + 56, 36, 6, Color.White.WithAlpha(0.75f));
        painter.Glow(width / 2, height * 0.4f, Math.Min(width, height) * 0.4f, Color.White.WithAlpha(0.45f));
    }
}
