using System.Numerics;

namespace Farshot.Game.Combat.Movement;

/// <summary>A place where a fighter may stand. Two spots are the same only if they are one object.</summary>
public sealed class MovementSpot(Vector3 position, bool isStartingSpot = false)
{
    public Vector3 Position => position;

    /// <summary>A duel may begin here.</summary>
    public bool IsStartingSpot => isStartingSpot;
}
