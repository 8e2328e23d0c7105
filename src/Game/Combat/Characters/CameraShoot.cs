using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Characters;

/// <summary>Debug tool: a click on a fighter in the picture of this object's camera knocks the fighter down.</summary>
public sealed class CameraShoot : Component
{
    private const float Reach = 100; // metres
    private const float Force = 100;

    [Inject] private readonly InputManager input = null!;
    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    protected override void OnEnable() => input.OnPointerDown += Shoot;
    protected override void OnDisable() => input.OnPointerDown -= Shoot;

    private void Shoot(InputData touch)
    {
        var (origin, direction) = Object.Require<Camera>().RayThrough(touch.Pointer.Pixels);
        if (physics.Raycast(origin, direction, Reach, layers.Mask(LayerNames.Ragdoll)) is not { } hit) return;
        hit.Shape.Object.GetInParents<RagdollController>()?.Hit(null, Object, hit.Point,
            Vector3.Normalize(hit.Shape.Transform.WorldPosition - Transform.WorldPosition), Force);
    }
}
