namespace Farshot.Engine.Physics;

/// <summary>How a body is simulated.</summary>
public enum Motion
{
    /// <summary>Never simulated, as ground and walls. Its object can still be moved.</summary>
    Static,

    /// <summary>It follows its object's transform and pushes dynamic bodies, but nothing pushes it.</summary>
    Kinematic,

    /// <summary>Simulated: it falls, collides and sleeps, and its object follows.</summary>
    Dynamic,
}
