using SkiaSharp;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>A shape of an icon.</summary>
public sealed record IconPart(SKPath Path, IconPaint Paint, IconPart.Role Kind)
{
    public enum Role
    {
        /// <summary>Part of the figure, which has one common dark outline.</summary>
        Body,

        /// <summary>Flat shape on a body.</summary>
        Mark,

        /// <summary>Raised shape on a body, with a thin outline of its own.</summary>
        Relief,
    }

    public static IconPart Body(IconPaint paint, string path) => new(Parse(path), paint, Role.Body);
    public static IconPart Mark(IconPaint paint, string path) => new(Parse(path), paint, Role.Mark);
    public static IconPart Relief(IconPaint paint, string path) => new(Parse(path), paint, Role.Relief);

    /// <summary>Another icon, scaled down, as a relief on a body.</summary>
    public static IEnumerable<IconPart> Small(Icon icon, float scale, float right = 0, float down = 0) =>
        icon.Parts.Select(part => (part.Kind is Role.Body ? part with { Kind = Role.Relief } : part).Placed(scale, right, down));

    /// <summary>Rotated clockwise around the centre of the box, in degrees.</summary>
    public IconPart Turned(float degrees) => Changed(SKMatrix.CreateRotationDegrees(degrees, 50, 50));

    /// <summary>Scaled around the centre of the box, then moved.</summary>
    public IconPart Placed(float scale, float right = 0, float down = 0) =>
        Changed(SKMatrix.CreateScale(scale, scale, 50, 50).PostConcat(SKMatrix.CreateTranslation(right, down)));

    /// <summary>Mirrored horizontally.</summary>
    public IconPart Mirrored() => Changed(SKMatrix.CreateScale(-1, 1, 50, 50));

    /// <summary>Clipped to another shape.</summary>
    public IconPart Cut(string inside) => this with { Path = Path.Op(Parse(inside), SKPathOp.Intersect) };

    private IconPart Changed(SKMatrix matrix)
    {
        SKPath changed = new();
        Path.Transform(in matrix, changed);
        return this with { Path = changed };
    }

    private static SKPath Parse(string path) => SKPath.ParseSvgPathData(path) ?? throw new FormatException($"Not a path: {path}");
}
