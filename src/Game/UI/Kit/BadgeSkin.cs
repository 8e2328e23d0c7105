using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Skin of the red notification badge.</summary>
public sealed record BadgeSkin : Skin
{
    public override void Draw(Painter painter, float width, float height)
    {
        painter.Shadow(0, 5, width, height, height / 2, 8, KitColors.Shade.WithAlpha(0.35f));
        painter.Box(-4, -4, width + 8, height + 8, height / 2 + 4, KitColors.White);
        painter.Box(0, 0, width, height, height / 2, Tone.Red.Top, Tone.Red.Bottom);
        painter.Rim(2, 2, width - 4, height - 4, height / 2 - 2, 4, KitColors.White.WithAlpha(0.35f));
    }
}
