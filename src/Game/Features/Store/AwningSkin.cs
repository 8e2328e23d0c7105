using System.Globalization;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Store;

/// <summary>Striped awning of the store and its offers.</summary>
/// <param name="Stripe">Approximate width of a stripe: they are spread evenly, with a red one at both ends.</param>
/// <param name="IsRoof">Draws the upper edge; otherwise the awning hangs from above the screen.</param>
/// <param name="Tone">The colour of every other stripe; red by default.</param>
public sealed record AwningSkin(float Stripe = 120, bool IsRoof = false, Tone? Tone = null) : Skin
{
    private float Hem => Stripe * 0.38f; // height of the scallops

    private static readonly Color Roof = Color.Parse("#c2552e"); // warm shade
    private static readonly Color Wood = Color.Parse("#f0ae6a");
    private static readonly Color WoodShade = Color.Parse("#a85c2c");
    private static readonly (Color Top, Color Bottom)[] Cloth =
        [(Color.Parse("#ff7a6c"), Color.Parse("#dc3340")), (Color.Parse("#fffaf0"), Color.Parse("#f3dcb8"))];

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var count = Math.Max(3, (int)MathF.Round(width / Stripe) | 1); // both ends are red
        var stripe = width / count;
        using var edge = Scallops(0, count, stripe, height);
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipRect(new(-20, 0, width + 20, height + 60));
        canvas.Translate(0, Stripe * 0.15f);
        painter.Outline(edge, 22, KitColors.Shade.WithAlpha(0.13f));
        painter.Outline(edge, 10, KitColors.Shade.WithAlpha(0.16f));
        canvas.Restore();
        canvas.Save();
        canvas.ClipRect(new(-20, IsRoof ? -20 : -5, width + 20, height + 60));
        painter.Outline(edge, 11, KitColors.Ink);
        for (var i = 0; i < count; i++)
        {
            using var cloth = Scallops(i * stripe, 1, stripe, height);
            var (top, bottom) = Tone is not null && i % 2 == 0 ? (Tone.Top, Tone.Bottom) : Cloth[i % 2];
            painter.Shape(cloth, top, bottom);
        }
        painter.Box(0, height - Hem * 1.35f, width, Hem * 0.22f, 0, KitColors.Shade.WithAlpha(0.10f)); // the fold where the hem begins
        painter.Box(0, height - Hem * 1.13f, width, Hem * 0.11f, 0, Color.White.WithAlpha(0.35f));
        painter.Box(0, 0, width, height * 0.6f, 0, Roof.WithAlpha(0.3f), Roof.WithAlpha(0));
        canvas.Restore();
        if (IsRoof) Beam(painter, width);
    }

    /// <summary>The pole that holds the awning.</summary>
    private void Beam(Painter painter, float width)
    {
        var (thickness, over) = (Stripe * 0.24f, Stripe * 0.12f);
        painter.Box(-over - 5, -thickness / 2 - 5, width + 2 * over + 10, thickness + 10, thickness / 2 + 5, KitColors.Ink);
        painter.Box(-over, -thickness / 2, width + 2 * over, thickness, thickness / 2, Wood, WoodShade);
        painter.Rim(-over, -thickness / 2, width + 2 * over, thickness, thickness / 2, thickness * 0.16f, Color.White.WithAlpha(0.5f));
    }

    private SKPath Scallops(float left, int count, float stripe, float height)
    {
        StringBuilder path = new();
        var top = IsRoof ? 0 : -40;
        path.Append(CultureInfo.InvariantCulture, $"M{left} {top}V{height - Hem}");
        for (var i = 0; i < count; i++)
            path.Append(CultureInfo.InvariantCulture, $"q{stripe * 0.04f} {Hem} {stripe / 2} {Hem}q{stripe * 0.46f} 0 {stripe / 2} {-Hem}");
        path.Append(CultureInfo.InvariantCulture, $"V{top}Z");
        return SKPath.ParseSvgPathData(path.ToString());
    }
}
