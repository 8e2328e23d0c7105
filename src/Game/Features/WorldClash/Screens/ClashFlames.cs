using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Animated flames around the edges of a rectangle.</summary>
public sealed class ClashFlames : Graphic
{
    private const int Tongues = 17;

    // From back to front: the size of each ring, and its colours from tip to root.
    private static readonly (float Size, TonguePicture Tongue)[] Rings =
    [
        (1.34f, new(Color.Parse("#ff5a1e"), Color.Parse("#ff8a1e"))),
        (1.0f, new(Tone.Gold.Bottom, Tone.Gold.Top)),
        (0.62f, new(Color.Parse("#fff3a8"), Color.Parse("#ffe25a"))),
    ];

    private static readonly Color Light = Color.Parse("#ffe9c0").WithAlpha(0.9f);

    [Inject] private readonly FrameTime time = null!;

    public ClashFlames() => IsHitTarget = false;

    protected override float Overhang => 200; // the tips of the flames

    protected override void OnUpdate() => Redraw();

    protected override void Draw(Painter painter, float width, float height)
    {
        var seconds = (float)(time.Unscaled % 1000);
        painter.Glow(width / 2, height / 2, width * 0.78f, Light);
        foreach (var (size, tongue) in Rings) Ring(size, tongue);

        void Ring(float size, TonguePicture tongue)
        {
            for (var i = 0; i < Tongues; i++)
            {
                var angle = MathF.PI * (i / (Tongues - 1f) * 1.5f - 1.25f); // open at the bottom
                var flicker = 1 + 0.16f * MathF.Sin(seconds * 9 + i * 2.4f) + 0.1f * MathF.Sin(seconds * 14 + i * 5.1f);
                var canvas = painter.Canvas;
                canvas.Save();
                canvas.Translate(width / 2 + width * 0.40f * MathF.Cos(angle), height / 2 + height * 0.38f * MathF.Sin(angle));
                canvas.RotateDegrees(Math.Clamp((angle + MathF.PI / 2) * 57.3f, -80, 80) * 0.5f);
                canvas.Scale(width / 330 * size * (i % 2 == 0 ? 1 : 0.82f), height / 330 * size * flicker * (i % 2 == 0 ? 1.2f : 0.95f));
                canvas.Scale(1 / TonguePicture.Detail);
                painter.Picture(tongue, TonguePicture.Place, Color.White);
                canvas.Restore();
            }
        }
    }

    /// <summary>Cached bitmap of a single flame: there are many of them, and each flickers.</summary>
    private sealed class TonguePicture(Color tip, Color root) : Drawing(100 * Detail, 124 * Detail)
    {
        public const float Detail = 4;

        /// <summary>Bounds of the flame around its root.</summary>
        public static readonly SKRect Place = SKRect.Create(-48 * Detail, -72 * Detail, 100 * Detail, 124 * Detail);

        private static readonly SKPath Shape =
            SKPath.ParseSvgPathData(
                "M0 46C-34 40 -40 6 -22 -20C-18 -8 -12 -6 -8 -10C-14 -34 0 -52 10 -66C8 -44 20 -38 26 -20C30 -26 30 -32 30 -36C42 -10 34 40 0 46Z");

        protected override void Draw(Painter painter)
        {
            painter.Canvas.Scale(Detail);
            painter.Canvas.Translate(48, 72);
            painter.Shape(Shape, tip, root);
        }
    }
}
