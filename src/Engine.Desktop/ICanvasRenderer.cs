using Farshot.Engine.Desktop.World;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>Renderer of the interface. Its methods may leave any OpenGL state behind.</summary>
internal interface ICanvasRenderer : IDisposable
{
    void Draw(int width, int height);

    /// <summary>The picture of a camera, which is valid until the end of the frame; null if it is unavailable.</summary>
    SKImage? Read(RenderTarget picture);

    /// <summary>Creates everything in the graphics memory again.</summary>
    void Renew();
}
