using SkiaSharp;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>One shape of an icon. A body carries the dark contour, a mark lies on top of a body without one.</summary>
public sealed record IconPart(SKPath Path, IconPaint Paint, bool IsMark)
{
    /// <summary>A body from the path data of a vector drawing.</summary>
    public static IconPart Body(IconPaint paint, string path) => new(Parse(path), paint, IsMark: false);

    public static IconPart Mark(IconPaint paint, string path) => new(Parse(path), paint, IsMark: true);

    /// <summary>Turned clockwise, in degrees, round the middle of the box.</summary>
    public IconPart Turned(float degrees) => Changed(SKMatrix.CreateRotationDegrees(degrees, 50, 50));

    /// <summary>Scaled round the middle of the box, then moved.</summary>
    public IconPart Placed(float scale, float right = 0, float down = 0) =>
        Changed(SKMatrix.CreateScale(scale, scale, 50, 50).PostConcat(SKMatrix.CreateTranslation(right, down)));

    private IconPart Changed(SKMatrix matrix)
    {
        SKPath changed = new();
        Path.Transform(in matrix, changed);
        return this with { Path = changed };
    }

    private static SKPath Parse(string path) => SKPath.ParseSvgPathData(path) ?? throw new FormatException($"Not a path: {path}");
}
