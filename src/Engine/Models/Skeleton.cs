using System.Numerics;

namespace Farshot.Engine.Models;

/// <summary>The joint hierarchy of a skinned mesh. Parents come before their children, so one pass solves a pose.</summary>
public sealed class Skeleton(string[] names, int[] parents, Place[] rest, Matrix4x4[] inverseBinds)
{
    private readonly Dictionary<string, int> numbers = names.Index().ToDictionary(static joint => joint.Item, static joint => joint.Index);

    public int Count => names.Length;
    public ReadOnlySpan<string> Names => names;

    /// <summary>The parent of each joint, or -1.</summary>
    public ReadOnlySpan<int> Parents => parents;

    /// <summary>The rest pose: the placement of each joint relative to its parent.</summary>
    public ReadOnlySpan<Place> Rest => rest;

    /// <summary>For each joint, the matrix from the space of the mesh to that of the joint.</summary>
    public ReadOnlySpan<Matrix4x4> InverseBinds => inverseBinds;

    /// <summary>The index of a joint, or -1 if there is none of this name.</summary>
    public int Find(string name) => numbers.GetValueOrDefault(name, -1);

    public int Require(string name) => Find(name) is >= 0 and var joint ? joint : throw new ArgumentException($"The skeleton has no joint {name}.");

    /// <summary>Whether clips and meshes of the other skeleton fit this one.</summary>
    public bool Matches(Skeleton other) => ReferenceEquals(this, other) || Names.SequenceEqual(other.Names);
}
