using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Background of celebrations: a violet evening with a warm light in the centre.</summary>
public sealed record FestiveSkin : Skin
{
    public override bool IsUncached => true;
    public override bool IsOpaque => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height, 0, Color.Parse("#6b2fe0"), Color.Parse("#240a66"));
        painter.Glow(width / 2, height * 0.36f, width * 0.95f, Color.Parse("#e05cf0").WithAlpha(0.6f));
    }
}
