using Jitter2.Dynamics;

namespace Farshot.Engine.Physics;

/// <summary>Makes the shapes of its object a sensor: physics queries and projectiles find it, bodies pass through it.</summary>
public sealed class Trigger : Solid
{
    internal override MotionType MotionType => MotionType.Static;
}
