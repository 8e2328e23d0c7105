using Farshot.Engine.Canvas;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>Draws the interface on the graphics card, with Skia in the window's OpenGL context.</summary>
internal sealed class GpuCanvasRenderer : ICanvasRenderer
{
    private const long MostCacheBytes = 96_000_000; // of textures; Skia's default is 256 MB
    private const int MostPrograms = 128; // more than the whole game draws with: those above the limit would be compiled again on each page
    private const long MillisecondsKept = 5_000; // textures of a screen that is gone
    private const int FramesBetweenLooks = 16;

    private readonly Canvas.Canvas canvas;
    private readonly Fonts fonts;
    private readonly GRGlInterface functions;
    private GRContext context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;
    private int frame;
    private int framesToWarmUp = 2; // the first frame shows the loading screen

    public GpuCanvasRenderer(Canvas.Canvas canvas, Fonts fonts)
    {
        (this.canvas, this.fonts) = (canvas, fonts);
        functions = GRGlInterface.Create() ?? throw new InvalidOperationException("The interface cannot be drawn: OpenGL has no context.");
        context = CreateContext();
    }

    public void Draw(int width, int height)
    {
        if (context.IsAbandoned) Renew();
        if (target?.Width != width || target.Height != height) MakeSurface(width, height);
        context.ResetContext(); // other layers have changed OpenGL's state since the last frame
        if (framesToWarmUp > 0 && --framesToWarmUp == 0) WarmUp();
        canvas.Draw(surface!.Canvas);
        context.Flush();
        if (++frame % FramesBetweenLooks == 0) context.PurgeUnusedResources(MillisecondsKept);
    }

    public SKImage? Read(RenderTarget picture)
    {
        using GRBackendTexture pixels = new(picture.Width, picture.Height, false, new GRGlTextureInfo(Gl.Texture2D, picture.Texture, Gl.Rgba8));
        return SKImage.FromTexture(context, pixels, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    public void Renew()
    {
        Log.Warning("The interface's OpenGL context was recreated");
        FreeSurface();
        context.Dispose();
        context = CreateContext();
    }

    public void Dispose()
    {
        FreeSurface();
        context.Dispose();
        functions.Dispose();
    }

    private GRContext CreateContext()
    {
        GRContextOptions options = new() { RuntimeProgramCacheSize = MostPrograms, AvoidStencilBuffers = true };
        var created = GRContext.CreateGl(functions, options)
            ?? throw new InvalidOperationException("The interface cannot be drawn with this machine's OpenGL.");
        created.SetResourceCacheLimit(MostCacheBytes);
        return created;
    }

    /// <summary>Builds the shader programs of most screens, under the loading screen.</summary>
    private void WarmUp()
    {
        using PainterSamples samples = new(fonts);
        canvas.DrawSamples(surface!.Canvas, samples);
        context.Flush();
        surface.Canvas.Clear();
    }

    private void MakeSurface(int width, int height)
    {
        FreeSurface();
        target = new(width, height, sampleCount: 0, stencilBits: 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The interface cannot be drawn in {width} x {height} pixels.");
    }

    private void FreeSurface()
    {
        surface?.Dispose();
        target?.Dispose();
        (surface, target) = (null, null);
    }
}
