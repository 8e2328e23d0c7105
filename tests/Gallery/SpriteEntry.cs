using Farshot.Engine.Graphics;
using SkiaSharp;

namespace Farshot.Gallery;

/// <summary>All sprites of the effects, on grey.</summary>
internal sealed record SpriteEntry() : Entry("effect-sprites")
{
    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using var sheet = SpriteSheet.Draw();
        using var surface = SKSurface.Create(new SKImageInfo(sheet.Width, sheet.Height));
        surface.Canvas.Clear(new(70, 90, 120));
        surface.Canvas.DrawImage(sheet, 0, 0, SKSamplingOptions.Default);
        using var picture = surface.Snapshot();
        using var file = File.Create(path);
        picture.Encode(SKEncodedImageFormat.Png, 100).SaveTo(file);
        return [];
    }
}
