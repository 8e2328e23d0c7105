using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Overlap test of a world-space line with a screen rectangle; the line's width is included.</summary>
public static class AimLineOverlap
{
    public static bool LineTouchesRect(Camera camera, Line line, Vector2 min, Vector2 max)
    {
        var points = line.Points;
        if (points.Length < 2) return false;
        var from = camera.ToPicture(points[0]);
        for (var i = 1; i < points.Length; i++)
        {
            var to = camera.ToPicture(points[i]);
            if (from.Z > 0 && to.Z > 0)
            {
                var width = line.WidthScale * line.Width[i / (points.Length - 1f)];
                var halfWidth = width / 2 * camera.PictureSize.Y / (2 * camera.HalfSize.Y * to.Z);
                if (DistanceSegmentToRect(new(from.X, from.Y), new(to.X, to.Y), min, max) <= halfWidth) return true;
            }
            from = to;
        }
        return false;
    }

    public static float DistanceSegmentToRect(Vector2 a, Vector2 b, Vector2 min, Vector2 max)
    {
        ReadOnlySpan<Vector2> corners = [min, new(max.X, min.Y), max, new(min.X, max.Y)];
        var nearest = MathF.Min(DistanceToRect(a, min, max), DistanceToRect(b, min, max));
        for (var i = 0; i < 4; i++)
        {
            if (Cross(a, b, corners[i], corners[(i + 1) % 4])) return 0;
            nearest = MathF.Min(nearest, DistanceToSegment(corners[i], a, b));
        }
        return nearest;
    }

    private static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        return Side(c, d, a) * Side(c, d, b) < 0 && Side(a, b, c) * Side(a, b, d) < 0;

        static float Side(Vector2 from, Vector2 to, Vector2 point) =>
            (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }

    private static float DistanceToSegment(Vector2 point, Vector2 a, Vector2 b)
    {
        var way = b - a;
        var along = way.LengthSquared() > 0.0001f ? Math.Clamp(Vector2.Dot(point - a, way) / way.LengthSquared(), 0, 1) : 0;
        return Vector2.Distance(point, a + way * along);
    }

    private static float DistanceToRect(Vector2 point, Vector2 min, Vector2 max) =>
        Vector2.Max(Vector2.Zero, Vector2.Max(min - point, point - max)).Length();
}
