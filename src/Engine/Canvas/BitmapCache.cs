using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Render cache: draws an object with all its children as one bitmap once nothing in it has changed for a few frames, which makes
/// drawing, fading and rotating it cheap. After a bitmap that did not last, the next one waits longer; content that changes every
/// second gets none. Must not contain camera pictures.
/// </summary>
public sealed class BitmapCache : Component
{
    private const int QuietFrames = 3;
    private const int MostQuietFrames = 300;

    private int look;
    private int quiet;
    private int patience = QuietFrames;

    /// <summary>Space around the rectangle for shadows and overhanging parts.</summary>
    public float Margin { get; set; } = 48;

    private Rendering? rendering;

    /// <summary>Null while there is no bitmap, or it is not ready.</summary>
    internal SKImage? Pixels => rendering?.Pixels;

    /// <summary>Whether a bitmap exists or is being rendered.</summary>
    internal bool IsKept => rendering is not null;

    /// <summary>Number of the frame that last used the bitmap.</summary>
    internal long LastUse { get; set; }

    /// <summary>Call once per drawing: returns whether the object has been unchanged long enough to be cached.</summary>
    internal bool IsQuiet(int lookNow)
    {
        if (look != lookNow)
        {
            if (IsKept) patience = quiet < MostQuietFrames ? Math.Min(10 * patience, MostQuietFrames) : QuietFrames;
            (look, quiet) = (lookNow, 0);
            Forget();
        }
        return ++quiet >= patience;
    }

    internal void Keep(Rendering picture) => rendering = picture;

    internal void Forget()
    {
        rendering?.Dispose();
        rendering = null;
    }

    protected override void OnDisable() => Forget();
}
