using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Camera component that brings the camera above a fallen fighter nearer when a tree would fill the picture: trees have no collision.</summary>
public sealed class ClearDistance : Component
{
    private static readonly float[] Distances = [7.5f, 6, 4.5f, 3, 1.5f]; // metres behind the fighter
    private static readonly float[] Heights = [4, 5, 6]; // the camera rises

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Stage stage = null!;

    /// <summary>The layers that block the view.</summary>
    public required uint Mask { get; set; }

    protected override void OnEnable()
    {
        if (Object.Require<VirtualCamera>().Follow.Live?.Transform is not { } fighter) return;
        CameraOccluders scenery = new(physics, Mask, stage, fighter.WorldPosition, Distances[0] + Heights[^1]);
        var (best, least) = (Distances[0], int.MaxValue);
        foreach (var distance in Distances)
        {
            var hidden = 0;
            foreach (var height in Heights)
                foreach (var side in (ReadOnlySpan<float>)[-1, 0, 1])
                    if (scenery.Hides(fighter.ToWorldPoint(new(side, 0.5f, 0)), fighter.ToWorldPoint(new Vector3(side, height, -distance)))) hidden++;
            if (hidden < least) (best, least) = (distance, hidden);
            if (hidden == 0) break;
        }
        Object.Require<ThirdPersonBody>().Distance = best;
    }
}
