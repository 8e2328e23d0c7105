using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Camera component that makes crates transparent while they hide a fallen fighter: where the body comes to rest cannot be foreseen.</summary>
public sealed class CrateFader : Component
{
    private const float Radius = 0.35f; // metres: half the width of a head

    private static readonly float[] BodyParts = [0, 1.5f]; // shares of the way from the hips to the neck: the belly, the middle of the head

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private readonly SeeThroughCrates crates = new();

    public required Character Fighter { get; set; }

    protected override void OnUpdate()
    {
        if (Fighter.Live?.RagdollController is not { IsDown: true }) return;
        if (Fighter.Components.GetBodyPart(HumanBone.Hips) is not { } hips || Fighter.Components.GetBodyPart(HumanBone.Head) is not { } neck) return;
        foreach (var share in BodyParts)
        {
            var place = Vector3.Lerp(hips.Transform.WorldPosition, neck.Transform.WorldPosition, share);
            var way = Transform.WorldPosition - place;
            if (physics.SphereCast(place, Radius, way, way.Length(), layers.Mask(LayerNames.PhysicObstacle)) is { } hit) crates.Add(hit.Shape);
        }
    }

    protected override void OnDisable() => crates.Clear();
}
