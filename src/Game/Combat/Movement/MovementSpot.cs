using System.Numerics;

namespace Farshot.Game.Combat.Movement;

/// <summary>A position where a fighter can stand. Spots are compared by reference.</summary>
public sealed class MovementSpot(Vector3 position, bool isStartingSpot = false)
{
    public Vector3 Position => position;

    /// <summary>A duel can start here.</summary>
    public bool IsStartingSpot => isStartingSpot;
}
