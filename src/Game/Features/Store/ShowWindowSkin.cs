using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Shop window with a morning sky behind the costume.</summary>
public sealed record ShowWindowSkin : Skin
{
    private const float Radius = 40;
    private const float Frame = 18;

    private static readonly Color Top = Color.Parse("#3c74e6");
    private static readonly Color Bottom = Color.Parse("#a9e2ff");
    private static readonly Color Sun = Color.Parse("#ffe9a6");
    private static readonly Color Light = Color.Parse("#ffcf87");
    private static readonly Color Wood = Color.Parse("#c06f37");
    private static readonly Color Dark = Color.Parse("#7f3f1e");

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Shadow(2, 16, width - 4, height, Radius, 30, KitColors.Shade.WithAlpha(0.4f));
        painter.Box(-5, -5, width + 10, height + 20, Radius + 5, KitColors.Ink);
        painter.Box(0, 0, width, height + 10, Radius, Dark);
        painter.Box(0, 0, width, height, Radius, Light, Wood);
        painter.Rim(0, 0, width, height, Radius, 5, Color.White.WithAlpha(0.5f));
        var (inner, x, y) = (Radius - 10, width * 0.25f, height * 0.46f);
        painter.Box(Frame - 5, Frame - 5, width - 2 * Frame + 10, height - 2 * Frame + 10, inner + 5, KitColors.Ink);
        painter.ClipTo(Frame, Frame, width - 2 * Frame, height - 2 * Frame, inner);
        painter.Box(0, 0, width, height, 0, Top, Bottom);
        painter.Rays(x, y, width, Color.White.WithAlpha(0.12f), 14);
        painter.Glow(x, y, height * 0.72f, Sun.WithAlpha(0.95f));
        Cloud(painter, width * 0.02f, height - 44, 1.15f, 0.75f);
        Cloud(painter, width * 0.40f, height - 30, 1, 0.9f);
        Cloud(painter, width * 0.76f, height - 40, 1.2f, 0.75f);
        painter.Rim(Frame, Frame, width - 2 * Frame, height - 2 * Frame, inner, 8, KitColors.Shade.WithAlpha(0.3f));
        painter.Canvas.Restore();
    }

    private static void Cloud(Painter painter, float x, float y, float size, float strength)
    {
        foreach (var (right, up, radius) in ((float, float, float)[])[(-90, -6, 52), (-30, 26, 70), (48, 14, 62), (110, -8, 46)])
            painter.Circle(x + right * size, y - up * size, radius * size, Color.White.WithAlpha(strength));
    }
}
