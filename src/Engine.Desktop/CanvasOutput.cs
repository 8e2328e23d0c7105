using Farshot.Engine.Cameras;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Hosting;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>Draws the interface on top of the world; registered as a layer of the window.</summary>
public sealed class CanvasOutput : IDisposable
{
    private const long MostDecodedBytes = 4_000_000; // of Skia's mipmaps and blurred shadows in main memory; its default is 32 MB

    private readonly Canvas.Canvas canvas;
    private readonly WorldRenderer? world;
    private readonly ICanvasRenderer renderer;
    private readonly Dictionary<uint, SKImage> cameraPictures = []; // of this frame, by texture

    /// <param name="isSoftware">Whether the processor draws; by default where there is no graphics card.</param>
    public CanvasOutput(GameHost host, WorldRenderer? world = null, bool? isSoftware = null)
    {
        (canvas, this.world) = (host.Canvas, world);
        canvas.Painter.IsSoftware = isSoftware ?? Gl.IsSoftware;
        canvas.Painter.CameraPixels = FindPicture;
        SKGraphics.SetResourceCacheTotalByteLimit(MostDecodedBytes);
        renderer = canvas.Painter.IsSoftware ? new SoftwareCanvasRenderer(canvas) : new GpuCanvasRenderer(canvas, host.Fonts);
        Gl.RestoreState(); // creating a renderer changes it already
    }

    public void Draw(int width, int height)
    {
        canvas.Resize(width, height);
        Presentation.Show();
        renderer.Draw(width, height);
        Forget();
        Gl.RestoreState();
    }

    /// <summary>Uploads everything again, as after the driver has lost its data.</summary>
    public void Renew()
    {
        Forget();
        renderer.Renew();
    }

    public void Dispose()
    {
        canvas.Painter.CameraPixels = null;
        Forget();
        renderer.Dispose();
    }

    private SKImage? FindPicture(CameraTexture texture)
    {
        if (world?.PictureOf(texture) is not { } picture) return null;
        if (cameraPictures.TryGetValue(picture.Texture, out var known)) return known;
        return renderer.Read(picture) is { } pixels ? cameraPictures[picture.Texture] = pixels : null;
    }

    /// <summary>The textures may be drawn again or deleted, and their names reused.</summary>
    private void Forget()
    {
        foreach (var picture in cameraPictures.Values) picture.Dispose();
        cameraPictures.Clear();
    }
}
