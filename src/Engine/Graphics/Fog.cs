using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>The air: haze that grows with the distance, and a sea of mist below a height.</summary>
public sealed record Fog
{
    /// <summary>Clear air, for things shown by themselves.</summary>
    public static readonly Fog None = new() { Density = 0, Falloff = 0 };

    public float Density { get; init; } = 0.004f;

    /// <summary>The distance at which the haze begins.</summary>
    public float Start { get; init; } = 20;

    /// <summary>The mist begins here and thickens downwards, by the falloff a metre.</summary>
    public float Height { get; init; } = -5;
    public float Falloff { get; init; } = 0.05f;

    /// <summary>Single heaps of mist, upright sheets across z.</summary>
    public IReadOnlyList<Heap> Heaps { get; init; } = [];

    public readonly record struct Heap(Vector3 At, float Size, float Strength);
}
