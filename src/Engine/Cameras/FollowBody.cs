using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Follows a target at an offset, with damping.</summary>
public sealed class FollowBody : CameraPart
{
    private const float Damping = 0.2f; // seconds of lag
    private const float TurnDamping = 0.3f;

    private readonly DampedFollower anchor = new();

    public override CameraStage Stage => CameraStage.Body;

    /// <summary>In the target's axes.</summary>
    public Vector3 Offset { get; set; } = new(0, 2, -6);

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.Follow.Live is not { } target) return;
        anchor.Follow(target, Damping, TurnDamping, delta);
        state.Position = anchor.Position + Vector3.Transform(Offset, anchor.Heading);
    }
}
