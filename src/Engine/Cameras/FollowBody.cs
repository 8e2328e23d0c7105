using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Keeps the camera at an offset from what it follows, softly.</summary>
public sealed class FollowBody : CameraPart
{
    private readonly SoftPlace anchor = new();

    public override CameraStage Stage => CameraStage.Body;

    public Vector3 Offset { get; set; } = new(0, 2, -6);

    /// <summary>The offset turns with the target: behind it stays behind it. Otherwise it is given in the axes of the world.</summary>
    public bool TurnsWithTarget { get; set; } = true;

    /// <summary>About how long, in seconds, the camera lags behind.</summary>
    public float Damping { get; set; } = 0.2f;

    public float TurnDamping { get; set; } = 0.3f;

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.Follow.Live is not { } target) return;
        anchor.Follow(target, Damping, TurnDamping, delta);
        state.Position = anchor.Position + (TurnsWithTarget ? Vector3.Transform(Offset, anchor.Heading) : Offset);
    }
}
