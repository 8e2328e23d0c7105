using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Animated background: two team colours on a globe, with lightning as the border between them.</summary>
public sealed class ClashBackdrop : Graphic
{
    private const double FlickerSeconds = 0.09;
    private const int Flickers = 8; // number of lightning shapes that alternate
    private const float Dusk = 0.14f; // height of the gradient from colour to dark, as a part of the height

    /// <summary>Corner points of the lightning from the top: horizontal offset in units, vertical position as a part of the height.</summary>
    private static readonly (float Aside, float Down)[] Way =
        [(150, -0.02f), (46, 0.2f), (112, 0.222f), (-12, 0.44f), (62, 0.462f), (-70, 0.71f), (4, 0.735f), (-150, 1.02f)];

    private static readonly Color Night = Color.Parse("#1a1240");

    [Inject] private readonly FrameTime time = null!;

    private readonly Sides?[] sides = new Sides?[Flickers];
    private int flicker;
    private GlobeSkin? leftGlobe, rightGlobe;
    private LightningSkin lightning = new(Flicker: null);

    public ClashBackdrop() => IsHitTarget = false;

    public Tone Left { get; set => Set(ref field, value); } = WorldClashTeamLook.Cold;
    public Tone Right { get; set => Set(ref field, value); } = WorldClashTeamLook.Hot;

    /// <summary>Position of the lightning, from 0 (the right team has everything) to 1.</summary>
    public float Share { get; set => Set(ref field, value); } = 0.5f;

    /// <summary>The lower end of the lightning and the middle of the globe, as parts of the height.</summary>
    public float Reach { get; set => Set(ref field, value); } = 1;
    public float Middle { get; set => Set(ref field, value); } = 0.36f;

    /// <summary>Where both colours begin to fade into the dark, as a part of the height.</summary>
    public float Floor { get; set => Set(ref field, value); } = 0.5f;

    /// <summary>Whether the lightning flickers without pauses.</summary>
    public bool IsStormy { get; set => Set(ref field, value); }

    protected override void OnUpdate()
    {
        var now = (int)(time.Unscaled / FlickerSeconds % Flickers);
        if (!IsStormy || now == flicker) return;
        flicker = now;
        Redraw();
    }

    protected override bool IsOpaque => true;

    protected override void Draw(Painter painter, float width, float height)
    {
        var (left, right) = SidesFor(width, height);
        Half(right, Right, 1, ref rightGlobe);
        Half(left, Left, -1, ref leftGlobe);
        int? shape = IsStormy ? flicker : null;
        if (lightning.Flicker != shape) lightning = new(shape);
        painter.Canvas.Save();
        painter.Canvas.Translate(MiddleOf(width) - LightningSkin.Width / 2, 0);
        painter.Skin(lightning, LightningSkin.Width, height * Reach, Color.White);
        painter.Canvas.Restore();
        painter.Box(0, height * Floor, width, height * Dusk, 0, Night.WithAlpha(0), Night);
        painter.Box(0, height * (Floor + Dusk) - 1, width, height, 0, Night);

        void Half(SKPath side, Tone tone, int way, ref GlobeSkin? globe)
        {
            if (globe is null || globe.Tone != tone || globe.Middle != Middle) globe = new(tone, Middle, way);
            painter.Canvas.Save();
            painter.Canvas.ClipPath(side, SKClipOperation.Intersect, true);
            painter.Skin(globe, width, height, Color.White);
            painter.Canvas.Restore();
        }
    }

    protected override void OnDestroy()
    {
        foreach (var known in sides) known?.Dispose();
    }

    /// <summary>The cached paths, built again only when the lightning has moved.</summary>
    private Sides SidesFor(float width, float height)
    {
        var middle = MiddleOf(width);
        ref var known = ref sides[flicker];
        if (known is not null && known.Size == (width, height) && known.Middle == middle) return known;
        known?.Dispose();
        return known = new(Side(width, height, -60), Side(width, height, width + 60)) { Size = (width, height), Middle = middle };
    }

    private SKPath Side(float width, float height, float edge)
    {
        var middle = MiddleOf(width);
        using SKPathBuilder side = new();
        side.MoveTo(edge, -60);
        foreach (var point in Way)
        {
            var (x, y) = At(point, height * Reach, IsStormy ? flicker : null);
            side.LineTo(middle + x, y);
        }
        side.LineTo(middle + At(Way[^1], 0, IsStormy ? flicker : null).X, height + 60);
        side.LineTo(edge, height + 60);
        side.Close();
        return side.Detach();
    }

    /// <summary>Horizontal middle of the lightning.</summary>
    private float MiddleOf(float width) => width / 2 + Canvas.Width * (Share - 0.5f);

    /// <param name="flicker">Number of the trembling shape; null for a calm one.</param>
    private static (float X, float Y) At((float Aside, float Down) point, float height, int? flicker)
    {
        var tremble = flicker is { } number ? 10 * MathF.Sin(number * 12.9898f + point.Down * 78.233f) : 0;
        return (point.Aside + tremble, height * point.Down);
    }

    /// <summary>Cached paths of both halves.</summary>
    private sealed record Sides(SKPath Left, SKPath Right) : IDisposable
    {
        public required (float Width, float Height) Size { get; init; }
        public required float Middle { get; init; }

        public void Dispose()
        {
            Left.Dispose();
            Right.Dispose();
        }
    }

    /// <summary>Skin of a lightning bolt in comic style: a band with sharp corners.</summary>
    private sealed record LightningSkin(int? Flicker) : Skin
    {
        public const float Width = 320;

        public override bool IsUncached => true; // as high as the screen
        public override bool IsScenery => true;
        public override float Overhang => 60;

        public override void Draw(Painter painter, float width, float height)
        {
            using var bolt = Band(height, 17);
            using var core = Band(height, 7);
            painter.Canvas.Save();
            painter.Canvas.Translate(width / 2, 0);
            painter.Outline(bolt, 54, Color.White.WithAlpha(0.16f));
            painter.Outline(bolt, 34, Color.White.WithAlpha(0.3f));
            painter.Outline(bolt, 12, KitColors.Ink);
            painter.Shape(bolt, Tone.Gold.Top, Tone.Gold.Bottom);
            painter.Shape(core, Color.White);
            painter.Canvas.Restore();
        }

        private SKPath Band(float height, float half)
        {
            Span<SKPoint> corners = stackalloc SKPoint[2 * Way.Length];
            for (var i = 0; i < Way.Length; i++)
            {
                var (x, y) = At(Way[i], height, Flicker);
                (corners[i], corners[^(i + 1)]) = (new(x + half, y), new(x - half, y)); // down on one side, up on the other
            }
            using SKPathBuilder band = new();
            band.AddPoly(corners, true);
            return band.Detach();
        }
    }

    /// <summary>Skin of a globe in one team's colours in front of its sky.</summary>
    /// <param name="Middle">Middle of the globe, as a part of the height.</param>
    /// <param name="Way">The lit side: -1 for left, 1 for right.</param>
    private sealed record GlobeSkin(Tone Tone, float Middle, int Way) : Skin
    {
        private static readonly SKPath Lands = SKPath.ParseSvgPathData("M9 32Q14 19 28 14Q41 10 47 17Q41 23 46 28Q40 33 38 40Q33 46 28 44Q31 52 25 51Q18 46 16 39Q9 38 9 32Z"
            + "M29 55Q38 52 44 58Q51 62 46 71Q42 79 38 89Q33 91 33 82Q27 71 27 63Q26 57 29 55Z"
            + "M53 46Q61 40 69 44Q75 50 81 54Q77 60 75 67Q71 79 66 81Q61 78 62 69Q58 61 53 59Q49 52 53 46Z"
            // the continents on both sides of the ocean
            + "M55 37Q53 27 63 22Q76 12 87 23Q96 35 95 47Q89 46 87 54Q82 49 77 44Q70 40 66 39Q60 42 55 37ZM47 10Q53 5 58 9Q55 17 50 18Q46 15 47 10Z");

        public override bool IsUncached => true; // as large as the screen
        public override bool IsOpaque => true;
        public override bool IsScenery => true;

        public override void Draw(Painter painter, float width, float height)
        {
            var (x, y, radius) = (width / 2, height * Middle, Math.Min(width * 0.5f, height * 0.3f));
            var light = x + Way * 0.29f * Canvas.Width;
            var canvas = painter.Canvas;
            painter.Box(0, 0, width, height, 0, Tone.Top, Tone.Bottom);
            painter.Rays(light, y, width + height, Color.White.WithAlpha(0.1f), 18);
            painter.Glow(x, y, radius * 1.42f, Color.White.WithAlpha(0.5f));
            painter.Circle(x, y, radius + 5, Color.White.WithAlpha(0.55f));
            painter.Circle(x, y, radius, Tone.Bottom);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(-16);
            canvas.Save();
            canvas.Scale(radius / 43);
            canvas.Translate(-50, -50);
            painter.Shape(Lands, Tone.Top, Color.Lerp(Tone.Top, Tone.Bottom, 0.35f));
            canvas.Restore();
            foreach (var part in (ReadOnlySpan<float>)[0, 0.38f, 0.74f, 1]) Ellipse(radius * part, radius);
            for (var line = -2; line <= 2; line++)
            {
                var (down, half) = (radius * line * 0.32f, radius * MathF.Sqrt(1 - line * line * 0.1024f));
                painter.Box(-half, down - 1.5f, 2 * half, 3, 1.5f, Color.White.WithAlpha(0.28f));
            }
            canvas.Restore();
            painter.Glow(light, y, radius * 0.8f, Color.White.WithAlpha(0.4f));

            void Ellipse(float across, float down) =>
                painter.Frame(-across, -down, 2 * across, 2 * down, Math.Max(across, 0.1f), 3, Color.White.WithAlpha(0.28f));
        }
    }
}
