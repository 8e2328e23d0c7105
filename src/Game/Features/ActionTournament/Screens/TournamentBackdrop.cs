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

    /// <summary>Layers of the explosion from its edge to its middle.</summary>
    private static readonly BurstPicture[] Fire = [new("#8e1838", "#6a1236"), new("#ff6a2a", "#e0303a"), new("#ffd24a", "#ff9226"), new("#fff6c4", "#ffdf6a")];

    private static readonly EmberPicture Ember = new();
    private static readonly GlintPicture Gold = new(Tone.Gold.Top), White = new(Color.White);

    private static readonly (Color Dark, Color Pale, Color Blue) Rings = (Color.Parse("#1f3fb0"), Color.Parse("#e8f7ff"), Color.Parse("#2f8cf4"));

    [Inject] private readonly FrameTime time = null!;

    private SkySkin? behind; // kept, as it is drawn in every second frame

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
        var x = middle.X;
        var y = height - middle.Y;
        var reach = Reach;
        var sky = Look.Sky;
        var seconds = (float)(time.Unscaled % 10_000);
        if (behind is null || behind.Middle != new Vector2(x, y) || behind.Reach != reach || behind.Sky != sky) behind = new(sky, new(x, y), reach);
        painter.Skin(behind, width, height, Color.White);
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

        void Star(float radius, float turn, BurstPicture layer)
        {
            var canvas = painter.Canvas;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            painter.Picture(layer, new(-radius, -radius, radius, radius), Color.White);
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
            Draw(Ember, size * 2.6f);
        }
        else
        {
            var shine = MathF.Max(0, MathF.Sin(seconds * (0.9f + other) + spark * 1.7f));
            canvas.Translate(width * QuasiRandom.Z(spark), height * own);
            Draw(spark % 3 == 0 ? Gold : White, (8 + 20 * other) * shine);
        }
        canvas.Restore();

        void Draw(Drawing picture, float radius) => painter.Picture(picture, new(-radius, -radius, radius, radius), Color.White);
    }

    /// <summary>Picture of a star with many points, with a vertical gradient.</summary>
    private sealed class BurstPicture(string top, string bottom) : Drawing(2 * Radius, 2 * Radius)
    {
        private const float Radius = 100;

        private static readonly SKPath Burst = SKPath.ParseSvgPathData(IconShapes.Star(Radius, Radius, Radius, 0.7f, 15));

        protected override void Draw(Painter painter) => painter.Shape(Burst, Color.Parse(top), Color.Parse(bottom));
    }

    /// <summary>Skin of the sky with beams of light from behind the explosion or target.</summary>
    private sealed record SkySkin(Tone Sky, Vector2 Middle, float Reach) : Skin
    {
        public override bool IsUncached => true; // as large as the screen
        public override bool IsOpaque => true;
        public override bool IsScenery => true;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, Sky.Bottom, Sky.Lip);
            painter.Rays(Middle.X, Middle.Y, width + height, Sky.Top.WithAlpha(0.2f), 18);
            painter.Glow(Middle.X, Middle.Y, Reach * 2.1f, Sky.Top.WithAlpha(0.75f));
        }
    }

    private sealed class EmberPicture() : Drawing(52, 52)
    {
        protected override void Draw(Painter painter)
        {
            painter.Glow(26, 26, 26, Color.Parse("#ff8a2a").WithAlpha(0.5f));
            painter.Box(21, 21, 10, 10, 2, Color.Parse("#ffe9a0"));
        }
    }

    private sealed class GlintPicture(Color color) : Drawing(56, 56)
    {
        private static readonly SKPath Star = SKPath.ParseSvgPathData(IconShapes.Star(28, 28, 28, 0.24f, 4));

        protected override void Draw(Painter painter) => painter.Shape(Star, color.WithAlpha(0.85f));
    }
}
