using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// A damped follower of a target's position and heading. Both are damped separately, so that a camera swings round a
/// turning target instead of cutting through it.
/// </summary>
internal sealed class DampedFollower
{
    private Vector3 velocity;
    private float yaw, yawVelocity;
    private float pitch, pitchVelocity;

    public Vector3 Position { get; private set; }

    /// <summary>Heading of the target on level ground.</summary>
    public Quaternion Heading => Turn.ByAngles(0, yaw);

    /// <summary>Heading of the target including its pitch.</summary>
    public Quaternion Facing => Turn.ByAngles(pitch, yaw);

    public void Follow(SceneObject target, float damping, float turnDamping, float delta)
    {
        var position = target.Transform.WorldPosition;
        var angles = Turn.AnglesOf(Turn.Towards(target.Transform.Forward));
        if (delta < 0)
        {
            (Position, pitch, yaw) = (position, angles.X, angles.Y);
            (velocity, pitchVelocity, yawVelocity) = (Vector3.Zero, 0, 0);
            return;
        }
        Position = Smooth.Damp(Position, position, ref velocity, damping, delta);
        pitch = Smooth.DampAngle(pitch, angles.X, ref pitchVelocity, turnDamping, delta);
        yaw = Smooth.DampAngle(yaw, angles.Y, ref yawVelocity, turnDamping, delta);
    }
}
