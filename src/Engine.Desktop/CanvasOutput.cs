using Farshot.Engine.Cameras;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Hosting;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>Draws the interface on top of the world, with Skia in the window's OpenGL context.</summary>
public sealed class CanvasOutput : IDisposable
{
    private const long MostCacheBytes = 96_000_000; // of textures; Skia's default is 256 MB
    private const int MostPrograms = 64; // more than any screen draws with; each may take a megabyte
    private const long ManyCacheBytes = 48_000_000; // more than most screens show
    private const long MillisecondsKept = 5_000; // textures of a screen that is gone
    private const long MillisecondsKeptOfMany = 1_000;
    private const int FramesBetweenLooks = 16;

    private readonly Canvas.Canvas canvas;
    private readonly Fonts fonts;
    private readonly WorldRenderer? world;
    private readonly GRGlInterface functions;
    private GRContext context;
    private readonly Dictionary<uint, SKImage> cameraPictures = [];
    private GRBackendRenderTarget? target;
    private SKSurface? surface;
    private int frame;
    private int framesToWarmUp = 2; // the first frame shows the loading screen

    public CanvasOutput(GameHost host, WorldRenderer? world = null)
    {
        (canvas, fonts, this.world) = (host.Canvas, host.Fonts, world);
        functions = SkiaFunctions.Find() ?? throw new InvalidOperationException("The interface cannot be drawn: OpenGL has no context.");
        context = CreateContext();
        canvas.Painter.CameraPixels = FindPicture;
        Gl.HandBack(); // creating the context changes its state already
    }

    /// <summary>Size of Skia's texture cache on the graphics card.</summary>
    public long CacheBytes
    {
        get
        {
            context.GetResourceCacheUsage(out _, out var bytes);
            return bytes;
        }
    }

    /// <summary>Draws the canvas; registered as a layer of the window.</summary>
    public void Draw(int width, int height)
    {
        canvas.Resize(width, height);
        if (context.IsAbandoned) Renew();
        if (target?.Width != width || target.Height != height) MakeSurface(width, height);
        context.ResetContext(); // other layers have changed OpenGL's state since the last frame
        if (framesToWarmUp > 0 && --framesToWarmUp == 0) WarmUp();
        canvas.Draw(surface!.Canvas);
        context.Flush();
        if (++frame % FramesBetweenLooks == 0) context.PurgeUnusedResources(CacheBytes > ManyCacheBytes ? MillisecondsKeptOfMany : MillisecondsKept);
        Forget(); // its texture may be deleted, and its name reused
        Gl.HandBack();
    }

    /// <summary>Recreates the graphics context, for example after the driver has lost its data: everything is uploaded again.</summary>
    public void Renew()
    {
        Log.Warning("The interface begins anew with OpenGL");
        Forget();
        surface?.Dispose();
        target?.Dispose();
        (surface, target) = (null, null);
        context.Dispose();
        context = CreateContext();
    }

    public void Dispose()
    {
        canvas.Painter.CameraPixels = null;
        Forget();
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        functions.Dispose();
    }

    private GRContext CreateContext()
    {
        var created = GRContext.CreateGl(functions, new GRContextOptions { RuntimeProgramCacheSize = MostPrograms, AvoidStencilBuffers = true })
            ?? throw new InvalidOperationException("The interface cannot be drawn with this machine's OpenGL.");
        created.SetResourceCacheLimit(MostCacheBytes);
        return created;
    }

    /// <summary>Builds the shader programs of most screens, under the loading screen.</summary>
    private void WarmUp()
    {
        using Canvas.PainterSamples samples = new(fonts);
        canvas.DrawSamples(surface!.Canvas, samples);
        context.Flush();
        surface.Canvas.Clear();
    }

    private void MakeSurface(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        target = new(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The interface cannot be drawn in {width} x {height} pixels.");
    }

    private SKImage? FindPicture(CameraTexture texture)
    {
        if (world?.PictureOf(texture) is not { } picture) return null;
        if (cameraPictures.TryGetValue(picture.Texture, out var known)) return known;
        using GRBackendTexture pixels = new(picture.Width, picture.Height, false, new GRGlTextureInfo(Gl.Texture2D, picture.Texture, Gl.Rgba8));
        var image = SKImage.FromTexture(context, pixels, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (image is null) return null; // omits one picture instead of failing the whole frame
        return cameraPictures[picture.Texture] = image;
    }

    private void Forget()
    {
        foreach (var picture in cameraPictures.Values) picture.Dispose();
        cameraPictures.Clear();
    }
}
