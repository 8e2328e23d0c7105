using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Base of the clips that change a transform from a start value to a finish value.</summary>
public abstract class TweenTransformClip : TweenClip
{
    public TransformTargetField Target { get; init; } = new();
    public VectorField Start { get; init; } = new();
    public VectorField Finish { get; init; } = new();

    /// <summary>The axes that are changed; the others keep their values.</summary>
    public AxisFlags Axis { get; init; } = new();

    /// <summary>Applies the start value, unless the movement starts from the present one.</summary>
    protected void ApplyStart(SceneObject host, Transform target, Axes axes, Func<Transform, Vector3> get, Action<Transform, Vector3> set)
    {
        if (Start.Type is not VectorFieldType.Current) set(target, axes.Replace(get(target), Start.Get(host, target, get)));
    }
}
