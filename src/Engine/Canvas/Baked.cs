using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Keeps an object, with all it holds, as one picture once nothing in it has changed for a few frames. Drawing, fading and
/// turning it costs next to nothing then. What a camera shows does not belong inside.
/// </summary>
public sealed class Baked : Component
{
    private const int QuietFrames = 3;

    private int look;
    private int quiet;

    /// <summary>Room around the rectangle for shadows and for what sticks out.</summary>
    public float Margin { get; set; } = 48;

    internal SKImage? Pixels { get; private set; }

    /// <summary>The number of the frame in which the picture was last of use.</summary>
    internal long LastUse { get; set; }

    /// <summary>Called once for each drawing: whether the object has stood still long enough to be worth a picture.</summary>
    internal bool IsQuiet(int lookNow)
    {
        if (look != lookNow)
        {
            (look, quiet) = (lookNow, 0);
            Forget();
        }
        return Pixels is not null || ++quiet >= QuietFrames;
    }

    internal void Keep(SKImage pixels) => Pixels = pixels;

    internal void Forget()
    {
        Pixels?.Dispose();
        Pixels = null;
    }

    protected override void OnDisable() => Forget();
}
