using System.Numerics;
using Farshot.Engine.Animation;

namespace Farshot.Engine.Models;

/// <summary>All that one model file holds, in the game's space. Never changed after loading, so everybody may share it.</summary>
public sealed class Model
{
    /// <summary>One mesh for each node that has one. Those without a skin stand where their node stands.</summary>
    public required IReadOnlyList<MeshData> Meshes { get; init; }

    public Skeleton? Skeleton { get; init; }
    public required IReadOnlyDictionary<string, Clip> Clips { get; init; }

    /// <summary>The named nodes that are not joints: where each stands in the model.</summary>
    public required IReadOnlyDictionary<string, Matrix4x4> Nodes { get; init; }

    /// <summary>The mesh of a model that has just one.</summary>
    public MeshData Mesh => Meshes.Count == 1 ? Meshes[0] : throw new InvalidOperationException($"The model has {Meshes.Count} meshes, not one.");
}
