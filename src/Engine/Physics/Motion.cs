namespace Farshot.Engine.Physics;

/// <summary>What moves a body.</summary>
public enum Motion
{
    /// <summary>Nothing: ground, walls. Its object may still be placed elsewhere.</summary>
    Static,

    /// <summary>Its object: it follows the transform, pushes what is in the way and is pushed by nothing.</summary>
    Kinematic,

    /// <summary>Physics: it falls, tumbles and sleeps, and its object follows.</summary>
    Dynamic,
}
