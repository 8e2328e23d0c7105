using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>A way from one place, angle or size to another.</summary>
public abstract class TweenTransformClip : TweenClip
{
    /// <summary>What moves; the tweener's own object without one.</summary>
    public Transform? Target { get; set; }
    public VectorField Start { get; set; }
    public VectorField Finish { get; set; }

    /// <summary>What is written; the rest stays as it is.</summary>
    public Axes Axis { get; set; } = Axes.All;

    protected sealed override Tween CreateTween(SceneObject host)
    {
        var target = Target ?? host.Transform;
        var (start, finish) = (Start.Read(target, Get), Finish.Read(target, Get)); // both before anything moves
        if (!Start.IsCurrent) Set(target, start);
        return Axis is Axes.None ? new Sequence() : CreateTween(target, finish);
    }

    protected abstract Vector3 Get(Transform target);
    protected abstract void Set(Transform target, Vector3 start);
    protected abstract Tween CreateTween(Transform target, Vector3 finish);
}
