using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using SkiaSharp;

namespace Farshot.Game.Features.Tourneys.Stadium;

/// <summary>Draws random camera flashes over a picture of full stands.</summary>
public sealed class CrowdFlashes : Graphic
{
    private const int Cameras = 9;
    private const float Pause = 2.3f; // seconds between two flashes of the same camera
    private const float Flash = 0.22f;

    private static readonly SKPath Star = SKPath.ParseSvgPathData("M0 -10Q1 -1 10 0Q1 1 0 10Q-1 1 -10 0Q-1 -1 0 -10Z");

    [Inject] private readonly FrameTime time = null!;

    public CrowdFlashes() => IsHitTarget = false;

    protected override void OnUpdate() => Redraw();

    protected override void Draw(Painter painter, float width, float height)
    {
        for (var i = 0; i < Cameras; i++)
        {
            var seconds = (float)(time.Unscaled % 3600) + i * Pause * 0.618f;
            var (shot, age) = (MathF.Floor(seconds / Pause), seconds % Pause / Flash);
            if (age > 1) continue;
            var x = QuasiRandom.X(shot + i * 7) * width;
            var y = QuasiRandom.Y(shot + i * 3) * height;
            var size = 54 * (1 - age) * (0.6f + 0.4f * QuasiRandom.Z(shot));
            painter.Glow(x, y, size, Color.White.WithAlpha(0.8f));
            painter.Canvas.Save();
            painter.Canvas.Translate(x, y);
            painter.Canvas.Scale(size / 9);
            painter.Shape(Star, Color.White);
            painter.Canvas.Restore();
        }
    }
}
