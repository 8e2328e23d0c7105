using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>One particle of a system. Positions are in the system's space.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>The full and the remaining lifetime, in seconds.</summary>
    public float Lifetime;
    public float Remaining;

    /// <summary>The start values, before the curves over the lifetime are applied.</summary>
    public float Size;
    public Color Color;

    /// <summary>In degrees, and degrees per second.</summary>
    public float Angle;
    public float Spin;

    /// <summary>From 0 at its start to 1 at its end.</summary>
    public readonly float Age => Lifetime > 0 ? 1 - Remaining / Lifetime : 1;
}
