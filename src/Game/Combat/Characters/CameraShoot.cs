using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Characters;

/// <summary>Strikes whoever is touched in the picture of the camera on its object, to try out how fighters fall.</summary>
public sealed class CameraShoot : Component
{
    private const float Reach = 100; // metres

    [Inject] private readonly IInputManager input = null!;
    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly FrameTime time = null!;

    private Vector3 offset;

    public float Force { get; set; } = 100;

    /// <summary>Whom the camera goes after, and which part of the way it makes in a second. Without one it stays.</summary>
    public Transform? Target { get; set; }
    public float Speed { get; set; } = 1;

    protected override void OnCreate()
    {
        if (Target is not null) offset = Transform.WorldPosition - Target.WorldPosition;
    }

    protected override void OnEnable() => input.OnPointerDown += Shoot;
    protected override void OnDisable() => input.OnPointerDown -= Shoot;

    protected override void OnLateUpdate()
    {
        if (Target is not null)
            Transform.WorldPosition = Vector3.Lerp(Transform.WorldPosition, Target.WorldPosition + offset, Math.Clamp(time.Delta * Speed, 0, 1));
    }

    private void Shoot(InputData touch)
    {
        var (origin, direction) = Object.Require<Camera>().RayThrough(touch.Pointer.Pixels);
        if (physics.Raycast(origin, direction, Reach, layers.Mask(LayerNames.Ragdoll)) is not { } hit) return;
        hit.Shape.Object.GetInParents<RagdollController>()?.Hit(null, Object, hit.Point,
            Vector3.Normalize(hit.Shape.Transform.WorldPosition - Transform.WorldPosition), Force, 0);
    }
}
