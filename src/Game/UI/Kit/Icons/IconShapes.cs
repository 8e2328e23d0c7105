using System.Globalization;
using System.Text;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Path data of common shapes.</summary>
public static class IconShapes
{
    public static string Circle(float x, float y, float radius) =>
        string.Create(CultureInfo.InvariantCulture, $"M{x} {y - radius}A{radius} {radius} 0 1 1 {x} {y + radius}A{radius} {radius} 0 1 1 {x} {y - radius}Z");

    public static string Ellipse(float x, float y, float across, float down) =>
        string.Create(CultureInfo.InvariantCulture, $"M{x - across} {y}A{across} {down} 0 1 1 {x + across} {y}A{across} {down} 0 1 1 {x - across} {y}Z");

    public static string Box(float left, float top, float right, float bottom, float radius = 0) => string.Create(CultureInfo.InvariantCulture,
        $"M{left + radius} {top}H{right - radius}Q{right} {top} {right} {top + radius}V{bottom - radius}Q{right} {bottom} {right - radius} {bottom}H{left + radius}Q{left} {bottom} {left} {bottom - radius}V{top + radius}Q{left} {top} {left + radius} {top}Z");

    /// <summary>A star, or a burst if it has many points.</summary>
    public static string Star(float x, float y, float radius, float waist = 0.52f, int points = 5, float turn = 0)
    {
        StringBuilder path = new();
        for (var i = 0; i < 2 * points; i++) Corner(path, x, y, i % 2 == 0 ? radius : radius * waist, i * 180f / points + turn);
        return path.Append('Z').ToString();
    }

    /// <summary>A regular polygon that stands on its tip or, with half a turn, on its side.</summary>
    public static string Polygon(float x, float y, float radius, int corners, float turn = 0)
    {
        StringBuilder path = new();
        for (var i = 0; i < corners; i++) Corner(path, x, y, radius, i * 360f / corners + turn);
        return path.Append('Z').ToString();
    }

    public static string Gear(float x, float y, float radius)
    {
        const int Teeth = 8;
        StringBuilder path = new();
        for (var i = 0; i < Teeth; i++)
            foreach (var (side, reach) in ((float, float)[])[(-0.34f, 0.76f), (-0.22f, 1), (0.22f, 1), (0.34f, 0.76f)])
                Corner(path, x, y, radius * reach, (i + side) * 360f / Teeth);
        return path.Append('Z').ToString();
    }

    private static void Corner(StringBuilder path, float x, float y, float radius, float degrees)
    {
        var angle = degrees * MathF.PI / 180;
        path.Append(CultureInfo.InvariantCulture, $"{(path.Length == 0 ? 'M' : 'L')}{x + radius * MathF.Sin(angle):0.##} {y - radius * MathF.Cos(angle):0.##}");
    }
}
