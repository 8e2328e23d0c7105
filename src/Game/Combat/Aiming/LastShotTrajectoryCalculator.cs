using System.Numerics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Simulation of a complete trajectory, up to the landing point.</summary>
public static class LastShotTrajectoryCalculator
{
    /// <param name="solid">The layers that end the flight.</param>
    public static LastShotTrajectoryResult Generate(PhysicsSpace physics, Flight flight, LastShotTrajectorySettings settings, uint solid)
    {
        var step = physics.StepLength * MathF.Max(settings.SimulationTimeMultiplier, 1);
        if (settings.SimulationStepSeconds > 0) step = MathF.Max(settings.SimulationStepSeconds, physics.StepLength);
        List<Vector3> points = [flight.Start];
        var most = Math.Max(settings.SimulationResolution, 2);
        while (true)
        {
            var (before, point) = (points[^1], flight.At(step * points.Count));
            var way = point - before;
            if (point.Y < settings.MinYPosition) return EndAt(before + way * ((settings.MinYPosition - before.Y) / way.Y), Vector3.UnitY);
            if (settings.UseCollisionDetection
                && physics.SphereCast(before, settings.SphereCastRadius, way, way.Length(), solid, where: Projectile.CanStrike) is { } hit)
                return EndAt(hit.Point, hit.Normal);
            if (points.Count + 1 == most) return EndAt(point, Vector3.UnitY);
            points.Add(point);
        }

        LastShotTrajectoryResult EndAt(Vector3 landing, Vector3 normal)
        {
            points.Add(landing);
            return new(points, landing, normal);
        }
    }

    /// <summary>Resamples the line to fewer, evenly spaced points; a line with few points is returned unchanged.</summary>
    public static Vector3[] ResampleToResolution(IReadOnlyList<Vector3> points, int count)
    {
        count = Math.Max(count, 2);
        if (count >= points.Count) return [.. points];
        var resampled = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var at = i / (count - 1f) * (points.Count - 1);
            var before = (int)at;
            resampled[i] = Vector3.Lerp(points[before], points[Math.Min(before + 1, points.Count - 1)], at - before);
        }
        return resampled;
    }
}

/// <summary>A complete trajectory and its landing point.</summary>
public readonly record struct LastShotTrajectoryResult(IReadOnlyList<Vector3> Points, Vector3 LandingPoint, Vector3 LandingNormal);
