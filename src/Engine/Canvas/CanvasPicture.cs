using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Renders the canvas to an image without a window; the result is the same as in a window.</summary>
public static class CanvasPicture
{
    extension(Canvas canvas)
    {
        /// <summary>Saves the canvas as a PNG file, on a plain background colour.</summary>
        public void Save(string path, Color behind)
        {
            var size = canvas.Size * canvas.Scale;
            using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y), SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.Clear(behind.ToSkia());
            canvas.Draw(surface.Canvas);
            using var picture = surface.Snapshot();
            using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
            using var file = File.Create(path);
            data.SaveTo(file);
        }
    }
}
