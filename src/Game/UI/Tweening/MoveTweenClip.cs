using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

public sealed class MoveTweenClip : TweenTransformClip
{
    /// <summary>Its points are those of the world, not the parent's.</summary>
    public bool IsInWorld { get; set; }

    protected override Vector3 Get(Transform target) => IsInWorld ? target.WorldPosition : target.Position;

    protected override void Set(Transform target, Vector3 start)
    {
        if (IsInWorld) target.WorldPosition = Axis.Replace(target.WorldPosition, start);
        else target.Position = Axis.Replace(target.Position, start);
    }

    protected override Tween CreateTween(Transform target, Vector3 finish) =>
        IsInWorld ? target.MoveTo(finish, Duration, Axis) : target.MoveLocalTo(finish, Duration, Axis);
}
