namespace Farshot.Engine.Cameras;

/// <summary>
/// A render target of a camera that the interface shows as a picture. The renderer keeps the GPU texture beside it and frees
/// that after the disposal.
/// </summary>
/// <param name="width">In canvas units: in a small window it has fewer pixels.</param>
public sealed class CameraTexture(int width, int height) : IDisposable
{
    private const float Coarsest = 0.5f; // below, thin lines would break into dots

    public int Width => width;
    public int Height => height;

    /// <summary>Has one pixel for each canvas unit, whatever the size of the window.</summary>
    public bool IsExact { get; init; }

    /// <summary>Number of pictures drawn so far; counted by the renderer.</summary>
    public int Version { get; set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Pixel size at a canvas scale. It changes in steps, so that dragging a window's edge does not create a texture in every frame.</summary>
    public (int Width, int Height) PixelsAt(float scale)
    {
        var fineness = IsExact ? 1 : Math.Clamp(MathF.Ceiling(scale * 4) / 4, Coarsest, 1);
        return ((int)(width * fineness), (int)(height * fineness));
    }

    public void Dispose() => IsDisposed = true;
}
