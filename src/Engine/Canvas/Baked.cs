using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Keeps an object, with all it holds, as one picture while nothing in it changes. Fading, growing and turning it costs next
/// to nothing then. Texts that change often belong beside it, and so does what a camera shows.
/// </summary>
public sealed class Baked : Component
{
    /// <summary>Room around the rectangle for shadows and for what sticks out.</summary>
    public float Margin { get; set; } = 48;

    internal SKImage? Pixels { get; private set; }
    private int look;
    private float scale;

    internal bool IsFresh(Placement place, float pixelsPerUnit) => Pixels is not null && look == place.Look && scale == pixelsPerUnit;

    internal void Keep(SKImage pixels, Placement place, float pixelsPerUnit)
    {
        Pixels?.Dispose();
        (Pixels, look, scale) = (pixels, place.Look, pixelsPerUnit);
    }

    protected override void OnDisable()
    {
        Pixels?.Dispose();
        Pixels = null;
    }
}
