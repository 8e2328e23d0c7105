using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Dimmed background over the whole screen, with a faint light behind the window above it.</summary>
public sealed record DimSkin : Skin
{
    private static readonly Color Night = Color.Parse("#171036");
    private static readonly Color Light = Color.Parse("#8f6bff");

    public override bool IsUncached => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height, 0, Night.WithAlpha(0.78f));
        painter.Glow(width / 2, height * 0.42f, width * 0.75f, Light.WithAlpha(0.42f));
    }
}
