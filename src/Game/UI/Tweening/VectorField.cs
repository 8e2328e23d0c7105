using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>One end of a movement: a fixed value, what another object has, or what the moved one has already.</summary>
public readonly record struct VectorField
{
    private readonly Vector3 value;
    private readonly Transform? link;

    private VectorField(Vector3 value, Transform? link) => (this.value, this.link) = (value, link);

    public static VectorField Current => new() { IsCurrent = true };

    public bool IsCurrent { get; private init; }

    public static implicit operator VectorField(Vector3 value) => new(value, null);

    public static implicit operator VectorField(Transform link) => new(default, link);

    internal Vector3 Read(Transform target, Func<Transform, Vector3> get) => IsCurrent ? get(target) : link is null ? value : get(link);
}
