using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>One particle of a system. Positions are in the system's space.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>In seconds: how long it lives in all, and how long it still has.</summary>
    public float Lifetime;
    public float Remaining;

    /// <summary>Before the curves over its life.</summary>
    public float Size;
    public Color Color;

    /// <summary>In degrees, and degrees a second.</summary>
    public float Angle;
    public float Spin;

    /// <summary>From 0, just born, to 1.</summary>
    public readonly float Age => Lifetime > 0 ? 1 - Remaining / Lifetime : 1;
}
