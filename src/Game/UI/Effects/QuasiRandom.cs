namespace Farshot.Game.UI.Effects;

/// <summary>
/// Low-discrepancy sequence for the places and sizes of stars, sparks and windows: numbers from 0 to 1 that look random, leave
/// no large gaps, and are the same for every drawing.
/// </summary>
public static class QuasiRandom
{
    // Step from one number to the next, modulo 1. The steps are far from every fraction with a small denominator.
    private const float Across = 0.7548777f;
    private const float Down = 0.5698403f;
    private const float Beyond = 0.4301597f;

    public static float X(float number) => Part(number * Across);

    /// <summary>For the second axis.</summary>
    public static float Y(float number) => Part(number * Down);

    /// <summary>For a third axis, or for a size.</summary>
    public static float Z(float number) => Part(number * Beyond);

    /// <summary>The fractional part.</summary>
    public static float Part(float value) => value - MathF.Floor(value);
}
