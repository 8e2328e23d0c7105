using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Panel of cream paper with a thick edge.</summary>
public sealed record PanelSkin(float Radius = 44) : Skin
{
    public override float Ends => Radius + 24;
    public override float MostHeight => 3 * Ends;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Shadow(4, 18, width - 8, height - 6, Radius, 34, KitColors.Shade.WithAlpha(0.43f));
        painter.Box(0, 0, width, height + 10, Radius, KitColors.PaperEdge);
        painter.Box(0, 0, width, height, Radius, KitColors.PaperTop, KitColors.PaperBottom);
        painter.Rim(0, 0, width, height, Radius, 6, KitColors.White);
        painter.Frame(14, 14, width - 28, height - 28, Radius - 13, 3, KitColors.Sand.WithAlpha(0.5f));
    }
}
