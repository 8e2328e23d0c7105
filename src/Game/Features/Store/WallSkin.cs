using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.Store;

/// <summary>Painted boards of the store's wall, lit by a lamp from above.</summary>
public sealed record WallSkin : Skin
{
    private const float Board = 108;

    private static readonly Color Top = Color.Parse("#3fc4b4");
    private static readonly Color Bottom = Color.Parse("#1a7d93");
    private static readonly Color Gap = Color.Parse("#0d5468");
    private static readonly Color Lamp = Color.Parse("#fff0c0");

    public override bool IsUncached => true; // covers the whole screen
    public override bool IsOpaque => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height, 0, Top, Bottom);
        var boards = Math.Max(1, (int)MathF.Round(width / Board));
        for (var i = 1; i < boards; i++)
        {
            var x = i * width / boards;
            painter.Box(x - 2, 0, 4, height, 0, Gap.WithAlpha(0.45f));
            painter.Box(x + 2, 0, 3, height, 0, Color.White.WithAlpha(0.1f));
        }
        for (var i = 0; i < boards; i += 2) painter.Box(i * width / boards, 0, width / boards, height, 0, Color.White.WithAlpha(0.035f));
        painter.Glow(width / 2, height * 0.26f, width * 0.95f, Lamp.WithAlpha(0.5f));
    }
}
