using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Fast prediction, without physics queries, of whether a shot passes near a target.</summary>
public static class MathShotSimulation
{
    private const int SimulationResolution = 300;
    private const float Step = (float)FrameTime.FixedDelta * 8;
    private const float MinYPosition = -20;

    /// <param name="useFullDistance">False ignores sideways distance: accurate enough while the fighters stay in their lane.</param>
    public static bool FastCheck(Vector3 from, Vector3 direction, float speed, Vector3 target, float minDistance, bool useFullDistance)
    {
        Flight flight = new(from, direction.LengthSquared() > 1e-10f ? Vector3.Normalize(direction) * speed : Vector3.Zero);
        var atStart = SquaredDistance(from, target, useFullDistance);
        for (var i = 1; i < SimulationResolution; i++)
        {
            var point = flight.At(Step * i);
            if (point.Y < MinYPosition) return false;
            var distance = SquaredDistance(point, target, useFullDistance);
            if (distance < minDistance * minDistance) return true;
            if (distance > atStart) return false; // moves away from the target
        }
        return false;
    }

    private static float SquaredDistance(Vector3 a, Vector3 b, bool includeX)
    {
        var way = a - b;
        return way.Y * way.Y + way.Z * way.Z + (includeX ? way.X * way.X : 0);
    }
}
