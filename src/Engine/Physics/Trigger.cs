using Jitter2.Dynamics;

namespace Farshot.Engine.Physics;

/// <summary>Sensor: its shapes are found by queries and projectiles, and do not collide.</summary>
public sealed class Trigger : Solid
{
    internal override MotionType MotionType => MotionType.Static;
}
