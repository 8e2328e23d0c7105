using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Turns from angles to angles, in degrees (pitch, yaw, roll).</summary>
public sealed class RotateTweenClip : TweenTransformClip
{
    /// <summary>Its angles are those of the world, not the parent's.</summary>
    public bool IsInWorld { get; set; }
    public TurnMode Mode { get; set; }

    protected override Vector3 Get(Transform target) => Turn.AnglesOf(IsInWorld ? target.WorldRotation : target.Rotation);

    protected override void Set(Transform target, Vector3 start)
    {
        var rotation = Turn.ByAngles(Axis.Replace(Get(target), start));
        if (IsInWorld) target.WorldRotation = rotation;
        else target.Rotation = rotation;
    }

    protected override Tween CreateTween(Transform target, Vector3 finish) =>
        IsInWorld ? target.TurnTo(finish, Duration, Mode, Axis) : target.TurnLocalTo(finish, Duration, Mode, Axis);
}
