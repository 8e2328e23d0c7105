/*
 * Joins three circles and a rounded base into one outline, so that a single gradient runs over the
 * whole cloud.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.App.Loading;

/// <summary>A cloud with a flat underside.</summary>
public sealed class CloudPicture() : Drawing(520, 210)
{
    private static readonly Color Bottom = Color.Parse("#cfe8fa");

    protected override void Draw(Painter painter)
    {
        using SKPathBuilder cloud = new();
        cloud.AddCircle(150, 130, 62);
        cloud.AddCircle(250, 90, 88);
        cloud.AddCircle(360, 120, 70);
        cloud.AddRoundRect(new(new SKRect(20, 130, 500, 206), 38));
        using var path = cloud.Detach();
        // The parts overlap; the winding rule keeps the overlaps filled, where even-odd would cut
        // holes.
        path.FillType = SKPathFillType.Winding;
        painter.Shape(path, Color.White, Bottom);
    }
}
