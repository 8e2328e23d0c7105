using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Smoothed follow target for a camera, in place of a walking fighter: it follows with a delay and turns to the opponent at a
/// limited speed, which keeps the view calm. It always stands upright.
/// </summary>
public sealed class CameraFollowAnchor : Component
{
    private const float ShortestBlend = 0.01f; // seconds
    private const float PositionSmoothTime = 0.3f; // seconds of lag while it is free
    private const float MaxTurnSpeed = 90; // degrees a second, towards the opponent while it is free

    [Inject] private readonly FrameTime time = null!;

    private SceneObject? target;
    private SceneObject? lookTarget;
    private Mode mode;
    private Vector3 freePosition;
    private Vector3 velocity;
    private float freeYaw;
    private float blendDuration;
    private float blendElapsed;

    private enum Mode { Free, BlendingToTarget, EasingToFacing }

    public bool IsAttached => target.Live is not null;

    /// <summary>Starts to follow a target, turned to the look target.</summary>
    public void Attach(SceneObject target, SceneObject? lookTarget)
    {
        this.target = target;
        this.lookTarget = lookTarget;
        mode = Mode.Free;
        velocity = Vector3.Zero;
        freePosition = target.Transform.WorldPosition;
        freeYaw = YawOf(target.Transform.Forward, YawOf(Transform.Forward, 0));
        Place(freePosition, freeYaw);
    }

    /// <summary>Returns to the followed target, and then stays attached to it.</summary>
    public void BlendToTarget(float seconds)
    {
        if (IsAttached && mode is Mode.Free) StartBlend(Mode.BlendingToTarget, seconds);
    }

    /// <summary>Attaches to a target at once, and turns from the target's own direction to the look target.</summary>
    public void AttachEasingToFacing(SceneObject target, SceneObject? lookTarget, float seconds)
    {
        (this.target, this.lookTarget) = (target, lookTarget);
        freeYaw = YawOf(target.Transform.Forward, YawOf(Transform.Forward, 0));
        Place(target.Transform.WorldPosition, freeYaw);
        StartBlend(Mode.EasingToFacing, seconds);
    }

    public void Detach() => (target, lookTarget, mode) = (null, null, Mode.Free);

    protected override void OnLateUpdate()
    {
        if (target.Live is not { Transform: var followed }) return;
        var place = followed.WorldPosition;
        if (mode is Mode.EasingToFacing)
        {
            var own = YawOf(followed.Forward, freeYaw);
            Place(place, Mix(own, YawToLookTarget(place, own), AdvanceBlend()));
            return;
        }
        freePosition = Smooth.Damp(freePosition, place, ref velocity, PositionSmoothTime, time.Delta);
        var step = MaxTurnSpeed * time.Delta;
        freeYaw += Math.Clamp(MathF.IEEERemainder(YawToLookTarget(freePosition, freeYaw) - freeYaw, 360), -step, step);
        var part = mode is Mode.BlendingToTarget ? AdvanceBlend() : 0;
        Place(Vector3.Lerp(freePosition, place, part), Mix(freeYaw, YawOf(followed.Forward, freeYaw), part));
    }

    private void StartBlend(Mode mode, float seconds) => (this.mode, blendElapsed, blendDuration) = (mode, 0, MathF.Max(seconds, ShortestBlend));

    private float AdvanceBlend() => Smooth.Step((blendElapsed += time.Delta) / blendDuration);

    private void Place(Vector3 position, float yaw) => (Transform.WorldPosition, Transform.WorldRotation) = (position, Turn.ByAngles(0, yaw));

    private float YawToLookTarget(Vector3 from, float fallback) =>
        lookTarget.Live is { } other ? YawOf(other.Transform.WorldPosition - from, fallback) : fallback;

    /// <summary>Yaw of a horizontal direction; the fallback for a vertical one.</summary>
    private static float YawOf(Vector3 direction, float fallback) =>
        direction.X * direction.X + direction.Z * direction.Z > 0.001f ? MathF.Atan2(direction.X, direction.Z) * 180 / MathF.PI : fallback;

    private static float Mix(float from, float to, float part) => from + MathF.IEEERemainder(to - from, 360) * part;
}
