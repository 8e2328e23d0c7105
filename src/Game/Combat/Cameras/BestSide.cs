using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Whenever its camera comes on, it looks for the side from which the followed fighter is seen best, also when he lies.</summary>
public sealed class BestSide : Component
{
    private const float Thickness = 0.2f;

    private static readonly float[] Heights = [0.35f, 0.8f, 1.3f]; // of a lying, a kneeling and a standing fighter

    [Inject] private readonly PhysicsSpace physics = null!;

    /// <summary>Where the camera may stand, the preferred place first.</summary>
    public required IReadOnlyList<Vector3> Offsets { get; set; }

    /// <summary>The layers that block the view.</summary>
    public uint Mask { get; set; } = Layers.All;

    protected override void OnEnable()
    {
        if (Object.Require<VirtualCamera>().Follow.Live is { } fighter)
            Object.Require<FollowBody>().Offset = Offsets.MaxBy(offset => Heights.Sum(height => Seen(fighter.Transform, offset, height)));
    }

    /// <summary>How much of the way from the fighter to the camera is free.</summary>
    private float Seen(Transform fighter, Vector3 offset, float height)
    {
        var from = fighter.WorldPosition + Vector3.UnitY * height;
        var way = fighter.ToWorldPoint(offset) - from;
        return physics.SphereCast(from, Thickness, way, way.Length(), Mask) is { } hit ? hit.Distance / way.Length() : 1;
    }
}
