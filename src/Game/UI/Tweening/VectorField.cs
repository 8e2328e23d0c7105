using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Start or end value of a movement: a fixed vector, the value of another object, or the present value.</summary>
public sealed class VectorField
{
    public VectorFieldType Type { get; init; }
    public Vector3 Vector { get; set; }

    /// <summary>Path of the other object below the tweener's object.</summary>
    public string? Transform { get; init; }

    /// <param name="current">The transform for the present value.</param>
    internal Vector3 Get(SceneObject host, Transform current, Func<Transform, Vector3> get) => Type switch
    {
        VectorFieldType.Vector => Vector,
        VectorFieldType.Transform => get(host.FindTarget(Transform).Transform),
        VectorFieldType.Current => get(current),
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such value."),
    };
}

public enum VectorFieldType { Vector = 0, Transform = 1, Current = 2 }
