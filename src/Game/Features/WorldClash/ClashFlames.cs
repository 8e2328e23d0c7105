using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Fire that licks up behind something, all round its rectangle.</summary>
public sealed class ClashFlames : Graphic
{
    private const int Tongues = 17;

    private static readonly SKPath Tongue = SKPath.ParseSvgPathData("M0 46C-34 40 -40 6 -22 -20C-18 -8 -12 -6 -8 -10C-14 -34 0 -52 10 -66C8 -44 20 -38 26 -20C30 -26 30 -32 30 -36C42 -10 34 40 0 46Z");

    [Inject] private readonly FrameTime time = null!;

    public ClashFlames() => IsHitTarget = false;

    protected override void OnUpdate() => Redraw();

    protected override void Draw(Painter painter, float width, float height)
    {
        var seconds = (float)(time.Unscaled % 1000);
        painter.Glow(width / 2, height / 2, width * 0.78f, Color.Parse("#ffe9c0").WithAlpha(0.9f));
        Ring(1.34f, Color.Parse("#ff5a1e"), Color.Parse("#ff8a1e"));
        Ring(1.0f, Tone.Gold.Bottom, Tone.Gold.Top);
        Ring(0.62f, Color.Parse("#fff3a8"), Color.Parse("#ffe25a"));

        void Ring(float size, Color tip, Color root)
        {
            for (var i = 0; i < Tongues; i++)
            {
                var angle = MathF.PI * (i / (Tongues - 1f) * 1.5f - 1.25f); // open below
                var flicker = 1 + 0.16f * MathF.Sin(seconds * 9 + i * 2.4f) + 0.1f * MathF.Sin(seconds * 14 + i * 5.1f);
                var canvas = painter.Canvas;
                canvas.Save();
                canvas.Translate(width / 2 + width * 0.40f * MathF.Cos(angle), height / 2 + height * 0.38f * MathF.Sin(angle));
                canvas.RotateDegrees(Math.Clamp((angle + MathF.PI / 2) * 57.3f, -80, 80) * 0.5f);
                canvas.Scale(width / 330 * size * (i % 2 == 0 ? 1 : 0.82f), height / 330 * size * flicker * (i % 2 == 0 ? 1.2f : 0.95f));
                painter.Shape(Tongue, tip, root);
                canvas.Restore();
            }
        }
    }
}
