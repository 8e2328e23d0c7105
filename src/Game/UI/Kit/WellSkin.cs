using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Dark recessed background of bars, counters and sliders.</summary>
public sealed record WellSkin(float Radius = 0, bool HasShadow = false) : Skin
{
    public override void Draw(Painter painter, float width, float height)
    {
        var radius = Radius > 0 ? Radius : height / 2;
        if (HasShadow) painter.Shadow(2, 7, width - 4, height, radius, 12, KitColors.Shade.WithAlpha(0.35f));
        painter.Box(-4, -4, width + 8, height + 8, radius + 4, KitColors.Ink);
        painter.Box(0, 0, width, height, radius, KitColors.WellTop, KitColors.WellBottom);
        painter.Rim(0, 0, width, height, radius, 6, KitColors.Shade.WithAlpha(0.45f));
    }
}
