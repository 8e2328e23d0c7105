using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Wooden shelf over the whole width: the board for the wares, and the edge for their names.</summary>
public sealed record ShelfSkin : Skin
{
    public const float Board = 22; // height of the visible top
    public const float Edge = 58;

    private static readonly Color Light = Color.Parse("#f7c383");
    private static readonly Color Wood = Color.Parse("#c97c41");
    private static readonly Color Dark = Color.Parse("#8f4a24");

    public override float Ends => 8;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, height, width, 46, 0, KitColors.Shade.WithAlpha(0.32f), KitColors.Shade.WithAlpha(0)); // its shadow on the wall
        painter.Box(0, -5, width, height + 10, 0, KitColors.Ink);
        painter.Box(0, 0, width, Board, 0, Light, Color.Lerp(Light, Wood, 0.55f));
        painter.Box(0, Board, width, height - Board, 0, Wood, Dark);
        painter.Box(0, Board, width, 5, 0, Color.White.WithAlpha(0.42f));
        painter.Box(0, height - 8, width, 8, 0, KitColors.Shade.WithAlpha(0.18f));
    }
}
