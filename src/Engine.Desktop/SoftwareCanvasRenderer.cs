using Farshot.Engine.Canvas;
using Farshot.Engine.Desktop.World;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Draws the interface where there is no graphics card: Skia rasterises it in main memory, and OpenGL copies it over the world. With
/// software OpenGL, Skia would need a shader program for each kind of shape, each of which takes about 50 milliseconds to compile.
/// </summary>
internal sealed unsafe class SoftwareCanvasRenderer(Canvas.Canvas canvas) : ICanvasRenderer
{
    private const int PictureUnit = 2; // of the shader's texture

    private readonly FullScreenTriangle screen = new();
    private readonly ShaderProgram program = new("interface.glsl");
    private readonly Region covered = new();
    private CanvasRaster? raster;
    private uint texture;

    public void Draw(int width, int height)
    {
        if (raster?.Width != width || raster.Height != height)
        {
            FreePicture();
            (raster, texture) = (new(canvas, width, height), RenderTarget.NewTexture(Gl.Rgba8, width, height, Gl.Nearest));
        }
        var changes = raster.Update();
        Gl.ActiveTexture(Gl.Texture0 + PictureUnit);
        Gl.BindTexture(Gl.Texture2D, texture);
        Upload(raster, changes);
        covered.Clear();
        canvas.Cover(covered);
        covered.Clip(SKRectI.Create(width, height));
        CopyToWindow(width, height);
    }

    public SKImage Read(RenderTarget picture)
    {
        using SKBitmap pixels = new(new SKImageInfo(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        picture.Read(pixels.GetPixels());
        pixels.SetImmutable(); // otherwise the pixels would be copied
        return SKImage.FromBitmap(pixels);
    }

    public void Renew() => FreePicture();

    public void Dispose()
    {
        FreePicture();
        program.Dispose();
        screen.Dispose();
    }

    private static void Upload(CanvasRaster raster, Region changes)
    {
        Gl.PixelStorei(Gl.UnpackRowLength, raster.Width);
        foreach (var part in changes.Parts)
            Gl.TexSubImage2D(Gl.Texture2D, 0, part.Left, part.Top, part.Width, part.Height, Gl.Bgra, Gl.Byte, (void*)raster.AddressOf(part.Left, part.Top));
        Gl.PixelStorei(Gl.UnpackRowLength, 0);
    }

    private void CopyToWindow(int width, int height)
    {
        Presentation.BindWindow(width, height);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.Culling);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        Gl.Enable(Gl.ScissorTest);
        program.Use();
        foreach (var part in covered.Parts)
        {
            Gl.Scissor(part.Left, height - part.Bottom, part.Width, part.Height);
            screen.Fill();
        }
    }

    private void FreePicture()
    {
        raster?.Dispose();
        raster = null;
        var id = texture;
        Gl.DeleteTextures(1, &id);
        texture = 0;
    }
}
