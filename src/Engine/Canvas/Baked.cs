using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Keeps an object, with all it holds, as one picture once nothing in it has changed for a few frames. Drawing, fading and
/// turning it costs next to nothing then. A picture that does not last was not worth its while: the next one has to wait longer, and
/// what changes every second has none. What a camera shows does not belong inside.
/// </summary>
public sealed class Baked : Component
{
    private const int QuietFrames = 3;
    private const int MostQuietFrames = 300;

    private int look;
    private int quiet;
    private int patience = QuietFrames;

    /// <summary>Room around the rectangle for shadows and for what sticks out.</summary>
    public float Margin { get; set; } = 48;

    private Rendering? rendering;

    /// <summary>Null while it has no picture, or one that is not ready.</summary>
    internal SKImage? Pixels => rendering?.Pixels;

    /// <summary>It has a picture, or will have one soon.</summary>
    internal bool IsKept => rendering is not null;

    /// <summary>The number of the frame in which the picture was last of use.</summary>
    internal long LastUse { get; set; }

    /// <summary>Called once for each drawing: whether the object has stood still long enough to be worth a picture.</summary>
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
