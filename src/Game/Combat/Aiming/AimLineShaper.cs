using System.Numerics;
using Farshot.Engine.Physics;
using static Farshot.Game.Combat.Aiming.AimingRemoteConfig;

namespace Farshot.Game.Combat.Aiming;

/// <summary>
/// Geometry of the aim line, which shows only the beginning of the trajectory. Sets its length, tilts it so that its extension
/// meets the trajectory at the target, and bends its tip sideways to show how far too high or too low the shot would go.
/// </summary>
public static class AimLineShaper
{
    private const float MinLengthSeconds = 0.3f;
    private const float MaxLengthSeconds = 3;
    private const float DropReadShare = 0.95f; // where along the line its final direction is sampled
    private const float BodyWidth = 0.5f;

    private static readonly float Fall = Flight.Gravity.Y * Flight.GravityMult;
    private static readonly float LineFall = Flight.Gravity.Y * TrajectoryLineHandler.DefaultGravityMult;

    /// <summary>The horizontal direction of a shot, or null when it goes straight up.</summary>
    public static Vector3? FlatForward(Vector3 direction)
    {
        Vector3 flat = new(direction.X, 0, direction.Z);
        return flat.LengthSquared() < 0.0001f ? null : Vector3.Normalize(flat);
    }

    /// <summary>Seconds of the flight that the line shows: until the shot begins to fall, less for steep upward shots.</summary>
    public static float GetEndTime(Vector3 velocity, LineSettings line)
    {
        var speed = new Vector2(velocity.X, velocity.Z).Length();
        var steepness = MathF.Tan(Math.Clamp(line.FallPercent, 0, 99) / 100 * MathF.PI / 2);
        var end = (-velocity.Y - speed * steepness) / (2 * LineFall);
        var elevation = MathF.Atan2(velocity.Y, speed) * 180 / MathF.PI;
        if (elevation > 0) end *= Math.Clamp(1 - elevation * MathF.Max(line.ShortenPerDegreeUp, 0) / 100, 0, 1);
        var apex = velocity.Y / (-2 * LineFall) * Math.Clamp(line.MinApexShare, 0, 1);
        return Math.Clamp(MathF.Max(end, apex), MinLengthSeconds, MaxLengthSeconds);
    }

    /// <summary>Tilts the line about its start so that its extension meets the trajectory at the target's distance.</summary>
    public static void ApplyDrop(Span<Vector3> points, Vector3 velocity, Vector3 flat, float targetDistance)
    {
        var origin = points[0];
        var speed = Vector3.Dot(velocity, flat);
        if (targetDistance < 1 || points.Length < 3 || speed <= 0.01f || Reach(points[^1]) + 0.01f >= targetDistance) return;
        var read = Math.Clamp((int)MathF.Round(DropReadShare * (points.Length - 1)), 1, points.Length - 1);
        var piece = Reach(points[read]) - Reach(points[read - 1]);
        if (piece <= 0.0001f) return;
        var slope = (points[read].Y - points[read - 1].Y) / piece;
        var drawnOn = points[read].Y - origin.Y + (targetDistance - Reach(points[read])) * slope;
        var tilt = Math.Clamp((drawnOn - HeightAt(velocity, targetDistance / speed)) / targetDistance, -1, 1);
        foreach (ref var point in points[1..]) point.Y -= tilt * Reach(point);

        float Reach(Vector3 point) => Vector3.Dot(point - origin, flat);
    }

    /// <summary>Sideways offset of the tip: to the right for a shot too high, to the left for one too low.</summary>
    /// <param name="targetHeight">Height of the target's feet above the start of the line.</param>
    public static float GetHintShift(Vector3 velocity, Vector3 flat, float targetDistance, float targetHeight, float length,
        HintSettings hint)
    {
        var speed = Vector3.Dot(velocity, flat);
        if (targetDistance < 1 || length < 0.01f || speed <= 0.01f) return 0;
        var error = HeightAt(velocity, targetDistance / speed) - targetHeight - hint.TargetHeight;
        var rate = MathF.Max(error < 0 ? hint.ShortWidthsPerMetre : hint.OverWidthsPerMetre, 0);
        var most = MathF.Max(hint.MaxWidths, 0);
        return Math.Clamp(error * rate, -most, most) * BodyWidth * length / targetDistance;
    }

    /// <summary>Bends the line sideways, increasingly towards its tip.</summary>
    public static void ApplyHint(Span<Vector3> points, Vector3 flat, float length, float shift)
    {
        if (length < 0.01f || MathF.Abs(shift) < 0.001f) return;
        var origin = points[0];
        var side = Vector3.Cross(Vector3.UnitY, flat);
        foreach (ref var point in points[1..])
            point += side * (shift * Math.Clamp(Vector3.Dot(point - origin, flat) / length, 0, 1));
    }

    private static float HeightAt(Vector3 velocity, float time) => velocity.Y * time + Fall * time * time;
}
