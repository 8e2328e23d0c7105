using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Fills its rectangle with copies of a picture that drift on without end.</summary>
public sealed class ScrollingImage : Graphic
{
    [Inject] private readonly FrameTime time = null!;

    private Vector2 offset;

    public ScrollingImage() => IsHitTarget = false;

    public required Picture Picture { get; set; }

    /// <summary>To the left and up, in pictures per second.</summary>
    public Vector2 ScrollSpeed { get; set; }

    protected override void OnUpdate()
    {
        if (ScrollSpeed == default) return;
        offset += ScrollSpeed * time.Delta;
        offset -= new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
        Redraw();
    }

    protected override void Draw(Painter painter, float width, float height)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipRect(new(0, 0, width, height));
        for (var y = -offset.Y * Picture.Height; y < height; y += Picture.Height)
            for (var x = -offset.X * Picture.Width; x < width; x += Picture.Width)
                painter.Picture(Picture, new(x, y, x + Picture.Width, y + Picture.Height), Color);
        canvas.Restore();
    }
}
