using System.Numerics;

namespace Farshot.Engine;

/// <summary>Smoothing functions: smoothstep, critically damped springs, value noise.</summary>
public static class Smooth
{
    /// <summary>Smoothstep from 0 to 1, clamped outside.</summary>
    public static float Step(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }

    /// <summary>
    /// One step of a critically damped spring towards a target, which may move. It never overshoots, and has practically arrived after two
    /// to three times the given seconds.
    /// </summary>
    public static float Damp(float current, float target, ref float velocity, float seconds, float delta)
    {
        var (kept, push) = Damping(seconds, delta);
        var offset = current - target;
        var drift = (velocity + push * offset) * delta;
        velocity = (velocity - push * drift) * kept;
        var result = target + (offset + drift) * kept;
        if (offset * (result - target) >= 0) return result;
        velocity = 0;
        return target;
    }

    /// <inheritdoc cref="Damp(float, float, ref float, float, float)"/>
    public static Vector3 Damp(Vector3 current, Vector3 target, ref Vector3 velocity, float seconds, float delta)
    {
        var (kept, push) = Damping(seconds, delta);
        var offset = current - target;
        var drift = (velocity + push * offset) * delta;
        velocity = (velocity - push * drift) * kept;
        var result = target + (offset + drift) * kept;
        if (Vector3.Dot(-offset, result - target) <= 0) return result;
        velocity = Vector3.Zero;
        return target;
    }

    /// <summary>The same for an angle in degrees, the shorter way round.</summary>
    public static float DampAngle(float current, float target, ref float velocity, float seconds, float delta) =>
        Damp(current, current + MathF.IEEERemainder(target - current, 360), ref velocity, seconds, delta);

    /// <summary>One-dimensional value noise from 0 to 1. Positions that differ by 1 or more have independent values.</summary>
    public static float Noise(double place)
    {
        var whole = Math.Floor(place);
        var part = (float)(place - whole);
        part = part * part * part * (part * (part * 6 - 15) + 10);
        return Chance((int)whole) * (1 - part) + Chance((int)whole + 1) * part;

        static float Chance(int number)
        {
            var mixed = (uint)number * 2654435769;
            mixed = (mixed ^ mixed >> 15) * 2246822519;
            return (mixed ^ mixed >> 13) / (float)uint.MaxValue;
        }
    }

    private static (float Kept, float Push) Damping(float seconds, float delta)
    {
        var push = 2 / MathF.Max(seconds, 0.0001f);
        var x = push * delta;
        return (1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x), push);
    }
}
