namespace Farshot.Engine.Cameras;

/// <summary>
/// A picture that a camera draws into instead of the screen, and that the interface shows. Whoever draws keeps the real
/// thing beside it and frees it after it has been disposed.
/// </summary>
public sealed class CameraTexture(int width, int height) : IDisposable
{
    public int Width => width;
    public int Height => height;
    public bool IsDisposed { get; private set; }

    public void Dispose() => IsDisposed = true;
}
