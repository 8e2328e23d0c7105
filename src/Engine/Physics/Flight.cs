using System.Numerics;

namespace Farshot.Engine.Physics;

/// <summary>
/// Ballistic trajectory of arrows, axes and spears. Aiming, the preview and the flight itself all use it, so they agree to the
/// millimetre at any frame rate.
/// </summary>
public readonly record struct Flight(Vector3 Start, Vector3 Velocity)
{
    /// <summary>Factor of g·t². Slightly more than one half: the weapons are balanced with this value.</summary>
    public const float GravityMult = 0.505145f;

    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    /// <summary>Factor of g·t² of this trajectory.</summary>
    public float Fall { get; init; } = GravityMult;

    public Vector3 At(float time) => Start + Velocity * time + Gravity * (Fall * time * time);

    /// <summary>The time at which the flight has covered a horizontal distance; null for a vertical one.</summary>
    public float? TimeAt(float distance)
    {
        var speed = MathF.Sqrt(Velocity.X * Velocity.X + Velocity.Z * Velocity.Z);
        return speed > 1e-6f ? distance / speed : null;
    }

    /// <summary>The point of the flight at a horizontal distance.</summary>
    public Vector3? PointAt(float distance) => TimeAt(distance) is { } time ? At(time) : null;

    /// <summary>
    /// The two launch angles, in degrees above the horizon, that hit a point at a horizontal distance and a height: the flat shot
    /// and the lob. Null when the point is out of reach.
    /// </summary>
    public static (float Flat, float Lob)? Angles(float distance, float height, float speed)
    {
        // y = x tan a - k x² (1 + tan² a), solved for tan a; in double, since far and flat shots cancel out
        double x = distance, y = height;
        var k = -Gravity.Y * GravityMult / ((double)speed * speed);
        if (x < 1e-6) return null;
        var root = 1 - 4 * k * (y + k * x * x);
        if (root < 0) return null;
        return (ToDegrees((1 - Math.Sqrt(root)) / (2 * k * x)), ToDegrees((1 + Math.Sqrt(root)) / (2 * k * x)));

        static float ToDegrees(double tangent) => (float)(Math.Atan(tangent) * 180 / Math.PI);
    }

    /// <summary>The flight from one point through another at a given speed, or null when the point is out of reach.</summary>
    public static Flight? Towards(Vector3 start, Vector3 target, float speed, bool isLob = false)
    {
        Vector3 way = new(target.X - start.X, 0, target.Z - start.Z);
        var distance = way.Length();
        if (Angles(distance, target.Y - start.Y, speed) is not { } angles) return null;
        var angle = (isLob ? angles.Lob : angles.Flat) * MathF.PI / 180;
        return new(start, way * (speed * MathF.Cos(angle) / distance) + new Vector3(0, speed * MathF.Sin(angle), 0));
    }
}
