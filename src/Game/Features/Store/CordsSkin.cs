using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Two cords that hold a price tag below a shelf.</summary>
public sealed record CordsSkin : Skin
{
    private static readonly Color Light = Color.Parse("#fff1cf");
    private static readonly Color Dark = Color.Parse("#d9b277");

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        foreach (var x in (ReadOnlySpan<float>)[0, width - 10])
        {
            painter.Box(x - 4, -4, 18, height + 8, 9, KitColors.Ink);
            painter.Box(x, 0, 10, height, 5, Light, Dark);
        }
    }
}
