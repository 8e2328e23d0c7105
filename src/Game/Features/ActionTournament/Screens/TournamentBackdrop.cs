using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using SkiaSharp;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Animated background behind the tournament's fighter: an explosion with flying sparks, or a target with golden rings.</summary>
public sealed class TournamentBackdrop : Graphic
{
    private const int Sparks = 46;

    private static readonly SKPath Burst = SKPath.ParseSvgPathData(IconShapes.Star(0, 0, 1, 0.7f, 15));
    private static readonly SKPath Glint = SKPath.ParseSvgPathData(IconShapes.Star(0, 0, 1, 0.24f, 4));

    // Colours of the explosion from its edge to its middle, each with a second colour at the bottom.
    private static readonly (Color Top, Color Bottom)[] Fire =
    [
        (Color.Parse("#8e1838"), Color.Parse("#6a1236")), (Color.Parse("#ff6a2a"), Color.Parse("#e0303a")),
        (Color.Parse("#ffd24a"), Color.Parse("#ff9226")), (Color.Parse("#fff6c4"), Color.Parse("#ffdf6a")),
    ];

    private static readonly (Color Light, Color Core) Ember = (Color.Parse("#ff8a2a").WithAlpha(0.5f), Color.Parse("#ffe9a0"));
    private static readonly (Color Dark, Color Pale, Color Blue) Rings = (Color.Parse("#1f3fb0"), Color.Parse("#e8f7ff"), Color.Parse("#2f8cf4"));

    [Inject] private readonly FrameTime time = null!;

    public TournamentBackdrop() => IsHitTarget = false;

    public required TournamentLook Look { get; set; }

    /// <summary>The element in front of the explosion or target, and its radius in canvas units.</summary>
    public required Placement Behind { get; set; }
    public float Reach { get; set; } = 600;

    protected override void OnUpdate()
    {
        if (time.Frame % 2 == 0) Redraw(); // everything in front of it is drawn again too, and its movements are slow
    }

    protected override bool IsOpaque => true;

    protected override void Draw(Painter painter, float width, float height)
    {
        var rect = Behind.Rect;
        var middle = Vector3.Transform(new(rect.X + rect.Width / 2, rect.Y + rect.Height / 2, 0), Behind.Transform.ToWorld);
        var (x, y, reach, sky) = (middle.X, height - middle.Y, Reach, Look.Sky);
        var seconds = (float)(time.Unscaled % 10_000);
        painter.Box(0, 0, width, height, 0, sky.Bottom, sky.Lip);
        painter.Rays(x, y, width + height, sky.Top.WithAlpha(0.2f), 18);
        painter.Glow(x, y, reach * 2.1f, sky.Top.WithAlpha(0.75f));
        if (Look.IsHot) Blow(painter, x, y, reach, seconds);
        else Target(painter, x, y, reach, seconds);
        painter.Box(0, height * 0.42f, width, height * 0.58f, 0, sky.Lip.WithAlpha(0), sky.Lip);
        for (var spark = 0; spark < Sparks; spark++) Spark(painter, spark, width, height, seconds);
    }

    private static void Blow(Painter painter, float x, float y, float reach, float seconds)
    {
        var beat = 1 + 0.012f * MathF.Sin(seconds * 3);
        Star(reach * 1.18f * beat, 9, Fire[0]);
        Star(reach * 1.0f * beat, -5, Fire[1]);
        Star(reach * 0.78f / beat, 12, Fire[2]);
        Star(reach * 0.52f / beat, 2, Fire[3]);
        painter.Glow(x, y, reach * 0.8f, Color.White.WithAlpha(0.5f));

        void Star(float radius, float turn, (Color Top, Color Bottom) colors)
        {
            var canvas = painter.Canvas;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Scale(radius);
            painter.Shape(Burst, colors.Top, colors.Bottom);
            canvas.Restore();
        }
    }

    private void Target(Painter painter, float x, float y, float reach, float seconds)
    {
        var (gold, blue) = (Tone.Gold, Look.Sky);
        Disc(1.18f, blue.Lip.WithAlpha(0.5f));
        Disc(1.12f, gold.Bottom);
        Disc(1.085f, Rings.Dark);
        Disc(0.86f, Rings.Pale);
        Disc(0.63f, Rings.Blue);
        Disc(0.41f, Rings.Pale);
        Disc(0.2f, gold.Top);
        painter.Glow(x, y, reach * 1.15f, Color.White.WithAlpha(0.42f));
        for (var mark = 0; mark < 24; mark++)
        {
            var canvas = painter.Canvas;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(mark * 15 + seconds * 2);
            painter.Box(-4, -reach * 1.05f, 8, reach * (mark % 6 == 0 ? 0.15f : 0.07f), 4, gold.Top);
            canvas.Restore();
        }

        void Disc(float size, Color color) => painter.Circle(x, y, reach * size, color);
    }

    /// <summary>Draws a particle on its own looping path: rising embers, or glints that fade in and out.</summary>
    private void Spark(Painter painter, int spark, float width, float height, float seconds)
    {
        var (own, other) = (QuasiRandom.X(spark), QuasiRandom.Y(spark));
        var canvas = painter.Canvas;
        canvas.Save();
        if (Look.IsHot)
        {
            var way = QuasiRandom.Part(own + seconds * (0.05f + 0.05f * other));
            canvas.Translate(width * other + 40 * MathF.Sin(seconds * (0.8f + own) + spark), height * (1.05f - 1.1f * way));
            canvas.RotateDegrees(spark * 40 + seconds * 60);
            var size = (5 + 11 * own) * (1 - 0.5f * way);
            painter.Glow(0, 0, size * 2.6f, Ember.Light);
            painter.Box(-size / 2, -size / 2, size, size, size * 0.2f, Ember.Core);
        }
        else
        {
            var shine = MathF.Max(0, MathF.Sin(seconds * (0.9f + other) + spark * 1.7f));
            canvas.Translate(width * QuasiRandom.Z(spark), height * own);
            canvas.Scale((8 + 20 * other) * shine);
            painter.Shape(Glint, (spark % 3 == 0 ? Tone.Gold.Top : Color.White).WithAlpha(0.85f));
        }
        canvas.Restore();
    }
}
