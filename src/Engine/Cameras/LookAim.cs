using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Rotates the camera, damped and without roll, until the target is at a given position of the picture.</summary>
public sealed class LookAim : CameraPart
{
    private float pitch, pitchVelocity;
    private float yaw, yawVelocity;

    public override CameraStage Stage => CameraStage.Aim;

    /// <summary>Position of the target in the picture: 0 is the left and the upper edge, 1 the right and the lower one.</summary>
    public float ScreenX { get; set; } = 0.5f;
    public float ScreenY { get; set; } = 0.5f;

    /// <summary>Offset of the point to look at, in the target's axes.</summary>
    public Vector3 TargetOffset { get; set; }

    /// <summary>Lag of the rotation in seconds; 0 keeps the target exactly in place.</summary>
    public float Damping { get; set; } = 0.15f;

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.LookAt.Live is not { } target) return;
        var way = target.Transform.WorldPosition + target.Transform.ToWorldDirection(TargetOffset) - state.Position;
        if (way.LengthSquared() < 1e-6f) return;
        var goal = Turn.AnglesOf(Turn.Towards(way));
        goal.X += Angle((1 - 2 * ScreenY) * camera.HalfSize.Y); // looking lower raises the target in the picture
        goal.Y -= Angle((2 * ScreenX - 1) * camera.HalfSize.X);
        if (delta < 0 || Damping <= 0)
        {
            pitch = goal.X;
            yaw = goal.Y;
            pitchVelocity = 0;
            yawVelocity = 0;
        }
        else
        {
            pitch = Smooth.DampAngle(pitch, goal.X, ref pitchVelocity, Damping, delta);
            yaw = Smooth.DampAngle(yaw, goal.Y, ref yawVelocity, Damping, delta);
        }
        state.Rotation = Turn.ByAngles(pitch, yaw);

        static float Angle(float sideways) => MathF.Atan(sideways) * 180 / MathF.PI;
    }
}
