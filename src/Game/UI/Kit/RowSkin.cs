using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Background of a list row: paper, or gold for the player's own row.</summary>
public sealed record RowSkin(bool IsOwn = false) : Skin
{
    private static readonly Color OwnTop = Color.Parse("#fff0b0");
    private static readonly Color OwnBottom = Color.Parse("#ffd25e");

    public override void Draw(Painter painter, float width, float height)
    {
        const float Radius = 26;
        painter.Shadow(2, 6, width - 4, height, Radius, 10, KitColors.Shade.WithAlpha(0.2f));
        painter.Box(0, 0, width, height + 6, Radius, IsOwn ? Tone.Gold.Lip : KitColors.PaperEdge);
        painter.Box(0, 0, width, height, Radius, IsOwn ? OwnTop : KitColors.White, IsOwn ? OwnBottom : KitColors.PaperBottom);
        painter.Rim(0, 0, width, height, Radius, 4, KitColors.White);
    }
}
