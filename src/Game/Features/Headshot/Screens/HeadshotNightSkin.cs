using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Background skin: a violet night sky with a moon in the shape of a target.</summary>
/// <param name="Moon">Distance of the moon's centre from the upper edge, as a part of the height.</param>
public sealed record HeadshotNightSkin(float Moon = 0.24f) : Skin
{
    private const int Stars = 70;

    // Centre and top as parts of the picture, half the width in canvas units, and the amount of haze.
    private static readonly (float X, float Half, float Top, float Haze)[] Towers =
        [(0.05f, 34, 0.40f, 0.42f), (0.93f, 42, 0.36f, 0.36f), (0.17f, 26, 0.47f, 0.55f), (0.82f, 24, 0.5f, 0.6f)];

    public override bool IsUncached => true; // as large as the screen
    public override bool IsOpaque => true;
    public override bool IsScenery => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height * 0.55f, 0, HeadshotColors.Night, HeadshotColors.Dusk);
        painter.Box(0, height * 0.55f - 4, width, height * 0.45f + 4, 0, HeadshotColors.Dusk, HeadshotColors.Haze);
        for (var star = 0; star < Stars; star++)
            painter.Circle(QuasiRandom.X(star) * width, QuasiRandom.Y(star) * height * 0.6f, 1.5f + 2.5f * QuasiRandom.Z(star),
                HeadshotColors.Bone.WithAlpha(0.25f + 0.5f * QuasiRandom.Z(star)));
        var (x, y) = (width / 2, height * Moon);
        painter.Glow(x, y, 900, HeadshotColors.Haze.WithAlpha(0.75f));
        for (var ring = 4; ring > 0; ring--)
        {
            painter.Circle(x, y, ring * 142, HeadshotColors.Bone.WithAlpha(0.07f));
            painter.Frame(x - ring * 142, y - ring * 142, ring * 284, ring * 284, ring * 142, 5, HeadshotColors.Bone.WithAlpha(0.16f));
        }
        painter.Glow(x, y, 420, HeadshotColors.Bone.WithAlpha(0.35f));
        foreach (var (at, half, top, depth) in Towers)
            Tower(painter, at * width, half, top * height, height, Color.Lerp(HeadshotColors.Dusk, HeadshotColors.Haze, depth));
        painter.Box(0, height * 0.5f, width, height * 0.5f, 0, HeadshotColors.Haze.WithAlpha(0), HeadshotColors.Haze);
    }

    /// <summary>Draws a distant tower with some lit windows.</summary>
    private static void Tower(Painter painter, float x, float half, float top, float bottom, Color color)
    {
        painter.Box(x - half, top, 2 * half, bottom - top, 0, color, HeadshotColors.Haze);
        for (var tooth = 0; tooth < 4; tooth++) painter.Box(x - half * 1.3f + tooth * half * 0.72f, top - half * 0.5f, half * 0.44f, half, 2, color);
        painter.Box(x - half * 1.3f, top, 2.6f * half, half * 0.7f, 4, color);
        for (var window = 1; window < 6; window++)
            if (window % 3 != 0)
                painter.Box(x - half * 0.5f + window % 2 * half * 0.7f, top + window * half * 1.7f, half * 0.26f, half * 0.5f, half * 0.13f,
                    Color.Parse("#ffd98a").WithAlpha(0.75f));
    }
}
