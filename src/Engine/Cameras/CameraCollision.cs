using System.Numerics;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Cameras;

/// <summary>Camera collision: moves the camera in front of ground and walls that hide its target, and back afterwards.</summary>
public sealed class CameraCollision : CameraExtension
{
    private const float Radius = 0.25f; // free space around the camera
    private const float Damping = 0.4f;

    [Inject] private readonly PhysicsSpace physics = null!;

    private float share = 1;
    private float velocity;

    /// <summary>The layers that block the view.</summary>
    public uint Mask { get; set; } = Layers.All;

    /// <summary>How softly it moves in front of what passes between camera and target, in seconds; 0 for at once.</summary>
    public float Softness { get; set; }

    /// <summary>Height of the visible part above the target's position, since the ground at its feet must not count.</summary>
    public float Height { get; set; } = 1.4f;

    public override void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta)
    {
        if (stage is not CameraStage.Body || camera.Follow.Live is not { } target) return;
        var from = target.Transform.WorldPosition + Vector3.UnitY * Height;
        var way = state.Position - from;
        var length = way.Length();
        if (length < 0.01f) return;
        var free = physics.SphereCast(from, Radius, way / length, length, Mask) is { } hit ? hit.Distance / length : 1;
        var softness = free < share ? Softness : Damping;
        if (delta < 0 || softness == 0) (share, velocity) = (free, 0);
        else share = Smooth.Damp(share, free, ref velocity, softness, delta);
        state.Position = from + way * share;
    }
}
