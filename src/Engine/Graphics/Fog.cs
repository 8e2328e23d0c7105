using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Fog settings: haze that grows with the distance, and height fog below a level.</summary>
public sealed record Fog
{
    /// <summary>No fog, for models shown on their own.</summary>
    public static readonly Fog None = new() { Density = 0, Falloff = 0 };

    public float Density { get; init; } = 0.004f;

    /// <summary>The distance at which the haze begins.</summary>
    public float Start { get; init; } = 20;

    /// <summary>The height fog begins here and gets denser downwards, by the falloff per metre.</summary>
    public float Height { get; init; } = -5;
    public float Falloff { get; init; } = 0.05f;

    /// <summary>Single banks of mist, drawn as upright sheets across z.</summary>
    public IReadOnlyList<Heap> Heaps { get; init; } = [];

    public readonly record struct Heap(Vector3 At, float Size, float Strength);
}
