using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Divides a bar into countable steps. Placed above the filling and below the text.</summary>
public sealed class BarDividers : Graphic
{
    private const int Most = 20; // more could not be distinguished

    public BarDividers() => IsHitTarget = false;

    public int Steps { get; set => Set(ref field, value); }

    protected override void Draw(Painter painter, float width, float height)
    {
        if (Steps > Most) return;
        for (var i = 1; i < Steps; i++)
        {
            var x = width * i / Steps;
            painter.Box(x - 2.5f, 0, 5, height, 2, KitColors.Shade.WithAlpha(0.4f));
            painter.Box(x + 2.5f, 0, 2, height, 1, Color.White.WithAlpha(0.2f));
        }
    }
}
