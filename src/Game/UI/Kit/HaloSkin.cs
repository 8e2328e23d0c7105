using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>Golden frame with an outer glow that marks the selected object. The inside stays unchanged.</summary>
public sealed record HaloSkin(float Radius = 50) : Skin
{
    private const float Reach = 44;

    public override float Ends => Radius + Reach + 10;

    public override void Draw(Painter painter, float width, float height)
    {
        using SKRoundRect inside = new(SKRect.Create(width, height), Radius);
        painter.Canvas.Save();
        painter.Canvas.ClipRoundRect(inside, SKClipOperation.Difference, true);
        painter.Shadow(-12, -12, width + 24, height + 24, Radius + 12, Reach, Tone.Gold.Top);
        painter.Canvas.Restore();
        painter.Frame(0, 0, width, height, Radius, 20, KitColors.Ink);
        painter.Frame(0, 0, width, height, Radius, 12, Tone.Gold.Top);
        painter.Frame(0, 0, width, height, Radius, 4, Color.White.WithAlpha(0.8f));
    }
}
