using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Background of a list row on paper, with alternating brightness.</summary>
public sealed record StripeSkin(bool IsDark) : Skin
{
    public override void Draw(Painter painter, float width, float height)
    {
        if (IsDark) painter.Box(0, 3, width, height - 6, 22, KitColors.Sand.WithAlpha(0.42f));
    }
}
