using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Backdrop of the leagues: sky over mountain peaks, in the tone of the league's metal.</summary>
/// <param name="LightX">Horizontal position of the light behind the page's content: 0 at its left edge, 1 at its right edge.</param>
/// <param name="LightY">Vertical position of the light, as a share of the height.</param>
public sealed record SummitSkin(Tone Sky, float LightX = 0.5f, float LightY = 0.2f, float Horizon = 0.36f) : Skin
{
    private const float Overlap = 4; // of the layers at the horizon: otherwise a line would show between them

    private static readonly (float X, float Height)[] Near =
        [(-0.1f, 0.02f), (0.06f, 0.09f), (0.2f, 0.03f), (0.33f, 0.075f), (0.5f, 0.01f), (0.66f, 0.06f), (0.8f, 0.025f), (0.94f, 0.1f), (1.1f, 0.03f)];
    private static readonly (float X, float Height)[] Far =
        [(-0.1f, 0.1f), (0.1f, 0.05f), (0.27f, 0.15f), (0.42f, 0.08f), (0.57f, 0.17f), (0.72f, 0.09f), (0.88f, 0.14f), (1.1f, 0.06f)];

    public override bool IsUncached => true; // covers the whole screen
    public override bool IsOpaque => true;

    public override void Draw(Painter painter, float width, float height)
    {
        var horizon = height * Horizon;
        var (x, y) = (width / 2 + (LightX - 0.5f) * Canvas.Width, height * LightY);
        painter.Box(0, 0, width, horizon + Overlap, 0, Sky.Bottom, Sky.Top);
        painter.Rays(x, y, width + height, Color.White.WithAlpha(0.13f), 16);
        painter.Glow(x, y, Canvas.Width * 0.72f, Color.White.WithAlpha(0.75f));
        Ridge(painter, Far, width, height, Color.Lerp(Sky.Bottom, Sky.Top, 0.45f));
        Ridge(painter, Near, width, height, Color.Lerp(Sky.Lip, Sky.Bottom, 0.7f));
        painter.Box(0, horizon, width, height - horizon + 1, 0, Color.Lerp(Sky.Lip, Sky.Bottom, 0.7f), Sky.Lip);
    }

    private void Ridge(Painter painter, (float X, float Height)[] peaks, float width, float height, Color rock)
    {
        var foot = height * Horizon + Overlap;
        using SKPathBuilder ridge = new();
        ridge.MoveTo(-width * 0.2f, foot);
        foreach (var (x, peak) in peaks) ridge.LineTo(x * width, foot - Overlap - peak * height);
        ridge.LineTo(width * 1.2f, foot);
        ridge.Close();
        using var shape = ridge.Detach();
        painter.Shape(shape, Color.Lerp(rock, Color.White, 0.18f), rock);
    }
}
