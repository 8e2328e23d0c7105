using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>A push, from which the target swings back.</summary>
public sealed class PunchTweenClip : TweenClip
{
    /// <summary>What is pushed; the tweener's own object without one.</summary>
    public Transform? Target { get; set; }
    public TransformFieldType Mode { get; set; }
    public Vector3 Direction { get; set; } = Vector3.One;
    public int Vibrato { get; set; } = 10;
    public float Elasticity { get; set; } = 1;

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target ?? host.Transform;
        return Mode switch
        {
            TransformFieldType.Position => target.PunchPosition(Direction, Duration, Vibrato, Elasticity),
            TransformFieldType.Rotation => target.PunchRotation(Direction, Duration, Vibrato, Elasticity),
            _ => target.PunchScale(Direction, Duration, Vibrato, Elasticity),
        };
    }
}
