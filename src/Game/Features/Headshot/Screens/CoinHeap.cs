using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Heap of coins that shows the size of the prize pool, set by FillAmount.</summary>
public sealed class CoinHeap : Graphic
{
    private const int Layers = 8;
    private const float CoinWidth = 66;
    private const float CoinHeight = 40;

    private static readonly Color Top = Color.Parse("#ffe774");
    private static readonly Color Face = Color.Parse("#ffb92a");
    private static readonly Color Edge = Color.Parse("#d9780a");

    public CoinHeap() => IsHitTarget = false;

    protected override bool IsCutByFilling => false;

    protected override void Draw(Painter painter, float width, float height)
    {
        var high = (height - CoinHeight) * FillAmount;
        for (var layer = Layers; layer >= 0; layer--) // from the back and top to the front
        {
            var up = (float)layer / Layers;
            var half = (width / 2 - CoinWidth / 2) * MathF.Sqrt(1 - up * up * 0.96f);
            var count = Math.Max(1, (int)(half * 2 / (CoinWidth * 0.66f)));
            for (var i = 0; i <= count; i++)
            {
                var along = 2f * i / count - 1;
                var own = QuasiRandom.X(layer * 17 + i);
                Coin(painter, width / 2 + along * half + (own - 0.5f) * 12, height - CoinHeight - up * high - (1 - along * along) * 16 + own * 10,
                    (own - 0.5f) * 26);
            }
        }
    }

    private static void Coin(Painter painter, float x, float y, float turn)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(x, y + CoinHeight / 2);
        canvas.RotateDegrees(turn);
        canvas.Scale(1, CoinHeight / CoinWidth);
        painter.Circle(0, 18, CoinWidth / 2 + 4, KitColors.Ink);
        painter.Circle(0, 0, CoinWidth / 2 + 4, KitColors.Ink);
        painter.Circle(0, 14, CoinWidth / 2, Edge);
        painter.Circle(0, 0, CoinWidth / 2, Top);
        painter.Circle(0, 0, CoinWidth / 2 - 6, Edge);
        painter.Circle(0, 4, CoinWidth / 2 - 8, Face);
        canvas.Restore();
    }
}
