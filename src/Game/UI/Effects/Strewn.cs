namespace Farshot.Game.UI.Effects;

/// <summary>
/// Places and sizes for stars, sparks and windows: numbers from 0 to 1 that look thrown at random, leave no large gaps, and are
/// the same every time something is drawn.
/// </summary>
public static class Strewn
{
    // Each further number lies this far on, begun anew at 1. No fraction with a small denominator comes near them.
    private const float Across = 0.7548777f;
    private const float Down = 0.5698403f;
    private const float Beyond = 0.4301597f;

    public static float X(float number) => Part(number * Across);

    /// <summary>For the second direction.</summary>
    public static float Y(float number) => Part(number * Down);

    /// <summary>For a third direction, or for a size.</summary>
    public static float Z(float number) => Part(number * Beyond);

    /// <summary>What stands behind the point.</summary>
    public static float Part(float value) => value - MathF.Floor(value);
}
