using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Store;

/// <summary>Painted landscape behind the contents of an offer, one for each kind of offer.</summary>
public abstract record OfferScenery : Skin
{
    private const float Radius = 44;

    // The width for which the landscapes are drawn.
    protected const float Across = 840;
    protected const float High = 724;

    public override bool IsUncached => true; // so large that the GPU draws it faster than the CPU

    public sealed override void Draw(Painter painter, float width, float height)
    {
        painter.ClipTo(0, 0, width, height, Radius);
        painter.Canvas.Scale(width / Across, height / High);
        Paint(painter);
        painter.Canvas.Restore();
        painter.Rim(0, 0, width, height, Radius, 9, KitColors.Shade.WithAlpha(0.3f));
        painter.Frame(0, 0, width, height, Radius, 8, KitColors.Sand);
    }

    protected abstract void Paint(Painter painter);

    protected static void Sky(Painter painter, string top, string bottom) => painter.Box(0, 0, Across, High, 0, Color.Parse(top), Color.Parse(bottom));

    /// <summary>Fills an outline in SVG notation.</summary>
    protected static void Land(Painter painter, string outline, string top, string bottom)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        painter.Shape(path, Color.Parse(top), Color.Parse(bottom));
    }

    protected static void Cloud(Painter painter, float x, float y, float size, Color color)
    {
        foreach (var (right, up, radius) in ((float, float, float)[])[(-90, -6, 52), (-30, 26, 70), (48, 14, 62), (110, -8, 46)])
            painter.Circle(x + right * size, y - up * size, radius * size, color);
    }

    /// <summary>A shooting range in the morning, with a target on a post: for beginners' offers.</summary>
    public sealed record Range : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#5cc0f7", "#f4fbdc");
            painter.Glow(640, 170, 330, Color.Parse("#fff2a8").WithAlpha(0.95f));
            painter.Rays(640, 170, 900, Color.White.WithAlpha(0.13f), 14);
            Cloud(painter, 190, 150, 0.9f, Color.White);
            Land(painter, "M0 430Q180 330 380 410T840 370V724H0Z", "#a5dc8a", "#7cc566");
            Land(painter, "M0 540Q250 430 470 520T840 480V724H0Z", "#74c74e", "#3f9332");
            foreach (var x in (ReadOnlySpan<float>)[105, 735])
            {
                painter.Box(x - 9, 440, 18, 150, 6, Color.Parse("#a4673a"), Color.Parse("#6f3f22"));
                foreach (var (radius, color) in ((float, string)[])[(78, "#2b2450"), (70, "#ffffff"), (52, "#ef4b56"), (34, "#ffffff"), (17, "#ef4b56")])
                    painter.Circle(x, 410, radius, Color.Parse(color));
            }
        }
    }

    /// <summary>Lightning over rocks: for epic items.</summary>
    public sealed record Storm : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#24105c", "#a86bf2");
            painter.Glow(420, 330, 460, Color.Parse("#f0cfff").WithAlpha(0.8f));
            painter.Rays(420, 330, 900, Color.White.WithAlpha(0.12f), 16);
            foreach (var x in (ReadOnlySpan<float>)[40, 300, 560, 800]) Cloud(painter, x, 60, 1.25f, Color.Parse("#3a1d80"));
            foreach (var bolt in (string[])["M150 110L86 300H132L92 470L214 254H160L204 110Z", "M706 120L640 280H690L660 420L770 236H716L752 120Z"])
            {
                using var path = SKPath.ParseSvgPathData(bolt);
                painter.Outline(path, 26, Color.Parse("#fff3b0").WithAlpha(0.25f));
                painter.Shape(path, Color.White, Color.Parse("#ffe36b"));
            }
            Land(painter, "M0 560L90 470L170 560L260 500L370 590L450 560L530 600L620 520L700 580L780 450L840 520V724H0Z", "#4b2795", "#1d0f4a");
        }
    }

    /// <summary>A cave with heaps of gold: for bundles of chests.</summary>
    public sealed record Cave : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#5b2a14", "#d77a26");
            painter.Glow(420, 420, 480, Color.Parse("#ffe08a").WithAlpha(0.9f));
            painter.Rays(420, 420, 900, Color.White.WithAlpha(0.1f), 14);
            Land(painter, "M0 0H840V130L790 250L740 120L690 170L640 70L560 110L500 50L380 90L300 40L240 150L180 80L110 260L60 140L0 300Z", "#2e1309", "#52260f");
            for (var row = 0; row < 4; row++)
                for (var coin = 0; coin < 15; coin++)
                {
                    var x = coin * 62 - 14 + 31 * (row % 2);
                    var y = 560 + row * 42 - 60 * MathF.Abs(x / 420f - 1) * (row < 2 ? 1.7f : 0.6f);
                    painter.Circle(x, y, 37, Color.Parse("#8f4a12"));
                    painter.Circle(x, y, 32, Color.Parse("#f7a823"));
                    painter.Circle(x - 3, y - 4, 22, Color.Parse("#ffd65c"));
                }
        }
    }

    /// <summary>Arrows that rise into the light: for better equipment.</summary>
    public sealed record Rise : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#ffd24a", "#e8781c");
            painter.Glow(420, 200, 460, Color.Parse("#fff6c8").WithAlpha(0.9f));
            painter.Rays(420, 200, 1000, Color.White.WithAlpha(0.16f), 16);
            foreach (var (x, y, size) in ((float, float, float)[])[(110, 330, 1.15f), (250, 120, 0.7f), (610, 90, 0.8f), (735, 300, 1.25f), (420, 560, 1), (180, 620, 0.8f), (670, 640, 0.85f)])
                for (var step = 0; step < 3; step++)
                {
                    using var arrow = SKPath.ParseSvgPathData($"M{x - 70 * size} {y + (50 + 52 * step) * size}L{x} {y + (-20 + 52 * step) * size}L{x + 70 * size} {y + (50 + 52 * step) * size}V{y + (84 + 52 * step) * size}L{x} {y + (14 + 52 * step) * size}L{x - 70 * size} {y + (84 + 52 * step) * size}Z");
                    painter.Shape(arrow, Color.White.WithAlpha(0.62f - 0.19f * step));
                }
        }
    }

    /// <summary>A calm sea: for the removal of ads.</summary>
    public sealed record Sea : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#4fb4f2", "#eefaff");
            painter.Glow(420, 400, 360, Color.White.WithAlpha(0.95f));
            Cloud(painter, 170, 170, 1, Color.White);
            Cloud(painter, 690, 120, 0.8f, Color.Parse("#e4f5ff"));
            painter.Box(0, 470, Across, 260, 0, Color.Parse("#56c7df"), Color.Parse("#1670a8"));
            painter.Box(0, 470, Across, 6, 0, Color.White.WithAlpha(0.7f));
            Land(painter, "M716 452V300Q800 380 810 452Z", "#ffffff", "#d9ecff");
            Land(painter, "M702 452V330Q652 400 646 452Z", "#ff8a78", "#e5505a");
            Land(painter, "M630 464H826Q806 506 770 506H686Q646 506 630 464Z", "#a5653a", "#6d3d22");
            foreach (var (x, y, length) in ((float, float, float)[])[(90, 530, 120), (300, 570, 90), (560, 560, 150), (180, 630, 170), (480, 660, 130), (690, 640, 110)])
                painter.Box(x, y, length, 7, 3.5f, Color.White.WithAlpha(0.4f));
        }
    }

    /// <summary>Roofs and lanterns in the evening: for the daily offer.</summary>
    public sealed record Market : OfferScenery
    {
        protected override void Paint(Painter painter)
        {
            Sky(painter, "#3d6fd8", "#ffc98a");
            painter.Glow(420, 400, 420, Color.Parse("#fff0bd").WithAlpha(0.9f));
            painter.Rays(420, 400, 900, Color.White.WithAlpha(0.1f), 14);
            Land(painter, "M0 470L90 390L180 470V430L260 360L350 440H500L580 370L660 430V450L750 370L840 440V724H0Z", "#8c74c9", "#56429a");
            Land(painter, "M0 590L120 500L240 590V610L420 520L600 610V590L720 500L840 590V724H0Z", "#5b46a6", "#2f2268");
            foreach (var x in (ReadOnlySpan<float>)[80, 140, 390, 440, 690, 750])
                painter.Box(x - 15, 626, 30, 42, 8, Color.Parse("#fff3b0"), Color.Parse("#ffc34d"));
            using (var cord = SKPath.ParseSvgPathData("M-10 70Q210 190 420 120Q630 190 850 70")) painter.Outline(cord, 7, Color.Parse("#2b2450"));
            foreach (var (x, y, color) in ((float, float, string)[])[(60, 96, "#ff7a6c"), (150, 128, "#ffd65c"), (235, 142, "#94e34a"), (605, 142, "#ffd65c"), (690, 128, "#ff7a6c"), (780, 96, "#94e34a")])
            {
                painter.Glow(x, y + 28, 80, Color.Parse(color).WithAlpha(0.6f));
                painter.Box(x - 22, y, 44, 54, 20, Color.Parse("#2b2450"));
                painter.Box(x - 17, y + 5, 34, 44, 16, Color.White, Color.Parse(color));
            }
        }
    }
}
