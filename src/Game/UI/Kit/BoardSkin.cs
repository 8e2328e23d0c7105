using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Dark board as the background of bright objects, such as a reward track.</summary>
public sealed record BoardSkin : Skin
{
    private static readonly Color Top = Color.Parse("#5d4fa0");
    private static readonly Color Bottom = Color.Parse("#332a66");

    public override float Ends => 80;

    public override void Draw(Painter painter, float width, float height)
    {
        const float Radius = 50;
        painter.Shadow(4, 16, width - 8, height, Radius, 30, KitColors.Shade.WithAlpha(0.5f));
        painter.Box(-5, -5, width + 10, height + 16, Radius + 5, KitColors.Ink);
        painter.Box(0, 0, width, height, Radius, Top, Bottom);
        painter.Rim(0, 0, width, height, Radius, 6, Color.White.WithAlpha(0.4f));
        painter.Frame(14, 14, width - 28, height - 28, Radius - 13, 3, Color.White.WithAlpha(0.1f));
    }
}
