using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Stands between a camera and the fighter whom it follows, so that the view moves more softly than he does, or looks
/// somewhere else, while nobody touches the fighter.
/// </summary>
public sealed class CameraFollowAnchor : Component
{
    private const float ShortestBlend = 0.01f;

    [Inject] private readonly FrameTime time = null!;

    private Transform? target;
    private Transform? lookTarget;
    private Mode mode;
    private Vector3 velocity;
    private Vector3 freePosition;
    private Quaternion freeRotation = Quaternion.Identity;
    private float blendDuration;
    private float blendElapsed;

    private enum Mode { Free, BlendingToTarget, EasingToFacing }

    /// <summary>About how long, in seconds, it lags behind while it follows freely.</summary>
    public float PositionSmoothTime { get; set; } = 0.3f;

    /// <summary>In degrees a second.</summary>
    public float MaxTurnSpeed { get; set; } = 90;

    public bool IsAttached => target?.Object.Live is not null;

    /// <summary>Follows softly and turns, no faster than it may, to what it shall look at.</summary>
    public void Attach(Transform target, Transform lookTarget)
    {
        Take(target, lookTarget, Mode.Free);
        (velocity, freePosition) = (Vector3.Zero, target.WorldPosition);
    }

    /// <summary>Passes from following freely to the very place and facing of the target.</summary>
    public void BlendToTarget(float seconds)
    {
        if (!IsAttached || mode is not Mode.Free) return;
        (mode, blendElapsed, blendDuration) = (Mode.BlendingToTarget, 0, MathF.Max(seconds, ShortestBlend));
    }

    /// <summary>Stays on the target and turns from where that one faces to what it shall look at.</summary>
    public void AttachEasingToFacing(Transform target, Transform lookTarget, float seconds)
    {
        Take(target, lookTarget, Mode.EasingToFacing);
        (blendElapsed, blendDuration) = (0, MathF.Max(seconds, ShortestBlend));
    }

    public void Detach() => (target, lookTarget, mode) = (null, null, Mode.Free);

    protected override void OnLateUpdate()
    {
        if (!IsAttached) return;
        var place = target!.WorldPosition;
        if (mode is Mode.EasingToFacing)
        {
            var from = Level(target.Forward, freeRotation);
            Put(place, Quaternion.Slerp(from, LookRotation(place, from), AdvanceBlend()));
            return;
        }
        freePosition = Smooth.Damp(freePosition, place, ref velocity, PositionSmoothTime, time.Delta);
        freeRotation = TurnTowards(freeRotation, LookRotation(freePosition, freeRotation), MaxTurnSpeed * time.Delta);
        var part = mode is Mode.BlendingToTarget ? AdvanceBlend() : 0;
        Put(Vector3.Lerp(freePosition, place, part), Quaternion.Slerp(freeRotation, Level(target.Forward, freeRotation), part));
    }

    private void Take(Transform target, Transform lookTarget, Mode mode)
    {
        (this.target, this.lookTarget, this.mode) = (target, lookTarget, mode);
        freeRotation = Level(target.Forward, Transform.WorldRotation);
        Put(target.WorldPosition, freeRotation);
    }

    private void Put(Vector3 position, Quaternion rotation) => (Transform.WorldPosition, Transform.WorldRotation) = (position, rotation);

    private float AdvanceBlend() => Smooth.Step((blendElapsed += time.Delta) / blendDuration);

    private Quaternion LookRotation(Vector3 from, Quaternion fallback) =>
        lookTarget?.Object.Live is null ? fallback : Level(lookTarget.WorldPosition - from, fallback);

    /// <summary>Where a direction points on level ground; one that goes straight up or down points nowhere.</summary>
    private static Quaternion Level(Vector3 way, Quaternion fallback) =>
        way.X * way.X + way.Z * way.Z > 0.001f ? Turn.Towards(way with { Y = 0 }) : fallback;

    private static Quaternion TurnTowards(Quaternion from, Quaternion to, float degrees)
    {
        var angle = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(from, to)))) * 180 / MathF.PI;
        return angle <= degrees ? to : Quaternion.Slerp(from, to, degrees / angle);
    }
}
