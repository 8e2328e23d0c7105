using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Camera component that selects the position with the clearest view of the followed fighter: when its camera becomes live, and
/// after the fighter has moved.
/// </summary>
public sealed class ClearViewSelector : Component
{
    private const float Gone = 0.4f; // metres from the place for which the position was chosen
    private const float Stands = 0.3f; // metres a second: slower movement counts as standing
    private const float GlideSeconds = 0.5f;
    private const float FreeLens = 1.5f; // metres around a point just before the camera, without trees and flags
    private const float LensWeight = 20; // a metre less counts like so many hidden points

    private static readonly Vector3 Foreground = new(0.4f, 0.15f, 0.4f); // the ground in front of the fighter must be visible too; shares of the way

    private static readonly Vector3 Chest = new(0, 1, 0);

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Stage stage = null!;
    [Inject] private readonly FrameTime time = null!;

    private Vector3 seenAt;
    private Vector3 lastAt;

    /// <summary>Candidate camera positions, the preferred one first. On the other side of the fighter the framing is mirrored.</summary>
    public required Vector3[] Offsets { get; init; }

    /// <summary>Points that must be visible, relative to the fighter.</summary>
    public required Vector3[] Points { get; init; }

    /// <summary>The layers that block the view.</summary>
    public uint Mask { get; set; } = Layers.All;

    protected override void OnEnable()
    {
        if (Object.Require<VirtualCamera>().Follow.Live is { } fighter) Take(FindBest(fighter.Transform), 0);
    }

    protected override void OnUpdate()
    {
        if (Object.Require<VirtualCamera>().Follow.Live is not { } fighter) return;
        var at = fighter.Transform.WorldPosition;
        var speed = Vector3.Distance(at, lastAt) / time.Delta;
        lastAt = at;
        if (speed < Stands && Vector3.Distance(at, seenAt) > Gone) Take(FindBest(fighter.Transform), GlideSeconds);
    }

    private void Take(Vector3 offset, float seconds)
    {
        var (body, aim) = (Object.Require<FollowBody>(), Object.Require<LookAim>());
        var (from, screenFrom) = (body.Offset, aim.ScreenX);
        var screenX = from.X * offset.X < 0 ? 1 - aim.ScreenX : aim.ScreenX;
        if (seconds == 0) (body.Offset, aim.ScreenX) = (offset, screenX);
        else if (offset != from)
            Tween.Run(this, (_, share) => (body.Offset, aim.ScreenX) = (Vector3.Lerp(from, offset, share), float.Lerp(screenFrom, screenX, share)), seconds);
    }

    // Runs in the frame that opens a match: plain loops, as the framework's generic methods over structs are not compiled ahead of time.
    private Vector3 FindBest(Transform fighter)
    {
        seenAt = lastAt = fighter.WorldPosition;
        var retreat = Object.Get<AimCameraLift>()?.Retreat ?? Vector3.Zero;
        var farthest = 0f;
        foreach (var offset in Offsets) farthest = MathF.Max(farthest, (offset + retreat).Length());
        CameraOccluders scenery = new(physics, Mask, stage, fighter.WorldPosition, farthest + 1);
        var (best, least) = (Offsets[0], int.MaxValue);
        foreach (var offset in Offsets)
        {
            var hidden = CountHidden(scenery, fighter, offset) + (retreat == Vector3.Zero ? 0 : CountHidden(scenery, fighter, offset + retreat));
            if (hidden < least) (best, least) = (offset, hidden);
            if (hidden == 0) break;
        }
        return best;
    }

    private int CountHidden(CameraOccluders scenery, Transform fighter, Vector3 from)
    {
        var eye = fighter.ToWorldPoint(from);
        var ahead = fighter.ToWorldPoint(from + Vector3.Normalize(Chest - from) / 2); // leaves far behind the lens hide nothing
        var hidden = (int)MathF.Max(0, LensWeight * (FreeLens - scenery.DistanceFrom(ahead)));
        foreach (var point in Points)
        {
            var place = fighter.ToWorldPoint(point);
            if (scenery.Hides(place, eye) && !physics.IsTouched(place, 0.05f, Mask)) hidden++; // ignores points inside a crate
        }
        if (scenery.Hides(fighter.ToWorldPoint(from * Foreground), eye)) hidden++;
        foreach (var corner in InFrontOf(from))
            if (scenery.Hides(fighter.ToWorldPoint(corner), eye)) hidden++;
        return hidden;
    }

    /// <summary>Corners of the picture near the lens, where a twig hides as much as a tree.</summary>
    private static Vector3[] InFrontOf(Vector3 eye)
    {
        var ahead = Vector3.Normalize(Chest - eye);
        var (right, up) = (Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead)) * 0.4f, Vector3.UnitY * 0.7f);
        var middle = eye + ahead * 2;
        return [middle + right + up, middle + right - up, middle - right + up, middle - right - up];
    }
}
