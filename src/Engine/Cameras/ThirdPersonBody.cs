using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// Over-the-shoulder camera: an offset to the shoulder, an arm upwards, and the distance back along the target's view. Without an aim it
/// looks in the target's direction.
/// </summary>
public sealed class ThirdPersonBody : CameraPart
{
    private const float Damping = 0.15f; // seconds of lag
    private const float TurnDamping = 0.2f;

    private readonly DampedFollower anchor = new();

    public override CameraStage Stage => CameraStage.Body;

    public Vector3 Shoulder { get; set; } = new(0.5f, 1.4f, 0);
    public float ArmLength { get; set; } = 0.3f;
    public float Distance { get; set; } = 3;

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.Follow.Live is not { } target) return;
        anchor.Follow(target, Damping, TurnDamping, delta);
        var shoulder = anchor.Position + Vector3.Transform(Shoulder, anchor.Heading);
        state.Position = shoulder + Vector3.Transform(new(0, ArmLength, -Distance), anchor.Facing);
        state.Rotation = anchor.Facing;
    }
}
