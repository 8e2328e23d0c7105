namespace Farshot.Engine.Cameras;

/// <summary>
/// A picture that a camera draws into instead of the screen, and that the interface shows. Whoever draws keeps the real
/// thing beside it and frees it after it has been disposed.
/// </summary>
/// <param name="width">In canvas units: in a small window it has fewer pixels.</param>
public sealed class CameraTexture(int width, int height) : IDisposable
{
    private const float Coarsest = 0.5f; // below, thin lines break into dots

    public int Width => width;
    public int Height => height;

    /// <summary>Has a pixel for each unit in every window.</summary>
    public bool IsExact { get; init; }

    public bool IsDisposed { get; private set; }

    /// <summary>How large it is drawn on a canvas of this scale. Steps keep a window that is pulled at from wanting a new picture in every frame.</summary>
    public (int Width, int Height) PixelsAt(float scale)
    {
        var fineness = IsExact ? 1 : Math.Clamp(MathF.Ceiling(scale * 4) / 4, Coarsest, 1);
        return ((int)(width * fineness), (int)(height * fineness));
    }

    public void Dispose() => IsDisposed = true;
}
