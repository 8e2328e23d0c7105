using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Round knob of switches and sliders.</summary>
public sealed record KnobSkin : Skin
{
    public override void Draw(Painter painter, float width, float height)
    {
        var radius = height / 2;
        painter.Shadow(2, 6, width - 4, height, radius, 8, KitColors.Shade.WithAlpha(0.4f));
        painter.Box(-4, -4, width + 8, height + 8, radius + 4, KitColors.Ink);
        painter.Box(0, 0, width, height, radius, KitColors.PaperEdge);
        painter.Box(0, 0, width, height - 5, radius, KitColors.White, KitColors.PaperBottom);
    }
}
