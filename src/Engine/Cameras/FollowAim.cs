using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Looks where the followed object looks.</summary>
public sealed class FollowAim : CameraPart
{
    private readonly SoftPlace anchor = new();

    public override CameraStage Stage => CameraStage.Aim;

    /// <summary>Pitch, yaw and roll, in degrees, on top of the target's.</summary>
    public Vector3 Offset { get; set; }

    public float Damping { get; set; } = 0.2f;

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.Follow.Live is not { } target) return;
        anchor.Follow(target, 0, Damping, delta);
        state.Rotation = anchor.Facing * Turn.ByAngles(Offset);
    }
}
