using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Chests;

/// <summary>The back of a reward card: a target on violet, in any size.</summary>
internal sealed record CardBackSkin : Skin
{
    public const float Width = 106;
    public const float Height = 142;

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var zoom = width / Width;
        painter.Canvas.Save();
        painter.Canvas.Scale(zoom);
        var (tall, middle) = (height / zoom, height / zoom / 2);
        painter.Box(0, 0, Width, tall, 20, KitColors.Ink);
        painter.Box(6, 6, Width - 12, tall - 12, 15, Tone.Gold.Top, Tone.Gold.Bottom);
        painter.Box(14, 14, Width - 28, tall - 28, 9, Tone.Violet.Top, Tone.Violet.Lip);
        painter.Circle(Width / 2, middle, 29, KitColors.White);
        painter.Circle(Width / 2, middle, 21, Tone.Red.Bottom);
        painter.Circle(Width / 2, middle, 12, KitColors.White);
        painter.Circle(Width / 2, middle, 5, Tone.Red.Bottom);
        painter.Canvas.Restore();
    }
}
