using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Hosting;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>Draws the interface on top of the world, with Skia in the window's OpenGL context.</summary>
public sealed class CanvasOutput : IDisposable
{
    private const long MostCacheBytes = 96_000_000; // of textures; Skia's default is 256 MB
    private const int MostPrograms = 128; // more than the whole game draws with: those above the limit would be compiled again on each page
    private const int SmallGlyphBytes = 2_097_152; // of a texture with letters; all screens of a small window need less. Skia's default is 8 MB
    private const long MostDecodedBytes = 4_000_000; // of pictures in main memory, which their textures have replaced; Skia's default is 32 MB
    private const long ManyCacheBytes = 32_000_000; // more than most screens show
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
    private SKSurface? kept; // the interface of the last frame, of which only changes are drawn; only with software rendering
    private bool isKeptEmpty;
    private readonly Region drawn = new();
    private int frame;
    private int framesToWarmUp = 2; // the first frame shows the loading screen

    public CanvasOutput(GameHost host, WorldRenderer? world = null)
    {
        (canvas, fonts, this.world) = (host.Canvas, host.Fonts, world);
        functions = SkiaFunctions.Find() ?? throw new InvalidOperationException("The interface cannot be drawn: OpenGL has no context.");
        SKGraphics.SetResourceCacheTotalByteLimit(MostDecodedBytes);
        context = CreateContext();
        canvas.Painter.CameraPixels = FindPicture;
        canvas.Painter.CachesScenery = Gl.IsSoftware;
        Gl.RestoreState(); // creating the context changes its state already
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
        var isTimeToFree = ++frame % FramesBetweenLooks == 0;
        if (kept is null) canvas.Draw(surface!.Canvas);
        else isTimeToFree = DrawChanges(kept, width, height); // textures of what rests are only used when everything is drawn
        context.Flush();
        if (isTimeToFree) context.PurgeUnusedResources(CacheBytes > ManyCacheBytes ? MillisecondsKeptOfMany : MillisecondsKept);
        Forget(); // its texture may be deleted, and its name reused
        Gl.RestoreState();
    }

    /// <summary>Recreates the graphics context, for example after the driver has lost its data: everything is uploaded again.</summary>
    public void Renew()
    {
        Log.Warning("The interface's OpenGL context was recreated");
        Forget();
        surface?.Dispose();
        kept?.Dispose();
        target?.Dispose();
        (surface, kept, target) = (null, null, null);
        context.Dispose();
        context = CreateContext();
    }

    public void Dispose()
    {
        canvas.Painter.CameraPixels = null;
        Forget();
        surface?.Dispose();
        kept?.Dispose();
        target?.Dispose();
        context.Dispose();
        functions.Dispose();
    }

    private GRContext CreateContext()
    {
        GRContextOptions options = new() { RuntimeProgramCacheSize = MostPrograms, AvoidStencilBuffers = true };
        if (Gl.IsSoftware) options.GlyphCacheTextureMaximumBytes = SmallGlyphBytes; // its textures are in main memory
        var created = GRContext.CreateGl(functions, options)
            ?? throw new InvalidOperationException("The interface cannot be drawn with this machine's OpenGL.");
        created.SetResourceCacheLimit(MostCacheBytes);
        return created;
    }

    /// <summary>Builds the shader programs of most screens, under the loading screen.</summary>
    private void WarmUp()
    {
        using Canvas.PainterSamples samples = new(fonts);
        var target = (kept ?? surface!).Canvas;
        canvas.DrawSamples(target, samples);
        context.Flush();
        target.Clear();
        isKeptEmpty = true;
    }

    private void MakeSurface(int width, int height)
    {
        surface?.Dispose();
        kept?.Dispose();
        target?.Dispose();
        target = new(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The interface cannot be drawn in {width} x {height} pixels.");
        if (!Gl.IsSoftware) return;
        SKImageInfo size = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        (kept, isKeptEmpty) = (SKSurface.Create(context, budgeted: false, size, 0, GRSurfaceOrigin.BottomLeft), true);
    }

    /// <summary>Updates the kept picture of the interface and copies it into the window. Returns whether everything was drawn.</summary>
    private bool DrawChanges(SKSurface kept, int width, int height)
    {
        var isWhole = canvas.Update(kept.Canvas, isKeptEmpty);
        isKeptEmpty = false;
        drawn.Clear();
        canvas.Cover(drawn);
        drawn.Clip(SKRectI.Create(width, height));
        foreach (var part in drawn.Parts)
        {
            surface!.Canvas.Save();
            surface.Canvas.ClipRect(part);
            surface.Canvas.DrawSurface(kept, 0, 0);
            surface.Canvas.Restore();
        }
        return isWhole;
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
