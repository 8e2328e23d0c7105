using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Whenever its camera comes on, it looks for the place from which the followed fighter is seen best.</summary>
public sealed class BestSide : Component
{
    private static readonly Vector3 Foreground = new(0.4f, 0.15f, 0.4f); // the ground before the fighter is seen too, in parts of the way

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Stage stage = null!;

    /// <summary>Where the camera may stand, the preferred place first. On the other side it shows the fighter the other way round.</summary>
    public required IReadOnlyList<Vector3> Offsets { get; set; }

    /// <summary>What should be seen, from the fighter.</summary>
    public required IReadOnlyList<Vector3> Points { get; set; }

    /// <summary>The layers that block the view.</summary>
    public uint Mask { get; set; } = Layers.All;

    protected override void OnEnable()
    {
        if (Object.Require<VirtualCamera>().Follow.Live is not { } fighter) return;
        var (body, aim) = (Object.Require<FollowBody>(), Object.Require<LookAim>());
        var before = body.Offset.X;
        body.Offset = FindBest(fighter.Transform);
        if (before * body.Offset.X < 0) aim.ScreenX = 1 - aim.ScreenX;
    }

    private Vector3 FindBest(Transform fighter)
    {
        Scenery scenery = new(physics, Mask, stage, fighter.WorldPosition, Offsets.Max(static offset => offset.Length()) + 1);
        List<Vector3> points = [.. Points.Where(point => !physics.IsTouched(fighter.ToWorldPoint(point), 0.05f, Mask))]; // nobody lies inside a crate
        var (best, least) = (Offsets[0], int.MaxValue);
        foreach (var offset in Offsets)
        {
            var eye = fighter.ToWorldPoint(offset);
            var hidden = points.Append(offset * Foreground).Count(point => scenery.Hides(fighter.ToWorldPoint(point), eye));
            if (hidden < least) (best, least) = (offset, hidden);
            if (hidden == 0) break;
        }
        return best;
    }
}
