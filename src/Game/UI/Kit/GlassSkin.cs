using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Dark glass panel with a coloured edge, for content in front of a picture or a bright sky.</summary>
public sealed record GlassSkin(Tone Edge, float Radius = 44) : Skin
{
    private static readonly Color Top = Color.Parse("#3b2c86").WithAlpha(0.94f);
    private static readonly Color Bottom = Color.Parse("#1d1350").WithAlpha(0.96f);

    public override float Ends => Radius + 24;
    public override float MostHeight => 3 * Ends;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Shadow(4, 16, width - 8, height - 4, Radius, 30, KitColors.Shade.WithAlpha(0.5f));
        painter.Box(-5, -5, width + 10, height + 10, Radius + 5, KitColors.Ink);
        painter.Box(0, 0, width, height, Radius, Edge.Top, Edge.Lip);
        painter.Box(5, 5, width - 10, height - 10, Radius - 5, KitColors.Ink);
        painter.Box(8, 8, width - 16, height - 16, Radius - 8, Top, Bottom);
        painter.Rim(8, 8, width - 16, height - 16, Radius - 8, 5, Color.White.WithAlpha(0.22f));
    }
}
