namespace Farshot.Engine.Models;

/// <summary>An imported model: meshes, skeleton and clips, in the game's coordinates. Immutable after loading, so it can be shared.</summary>
public sealed class Model
{
    /// <summary>One mesh for each node with geometry. Unskinned ones are transformed by their node.</summary>
    public required IReadOnlyList<MeshData> Meshes { get; init; }

    public Skeleton? Skeleton { get; init; }
    public required IReadOnlyDictionary<string, Clip> Clips { get; init; }

    /// <summary>The mesh of a model with a single one.</summary>
    public MeshData Mesh => Meshes.Count == 1 ? Meshes[0] : throw new InvalidOperationException($"The model has {Meshes.Count} meshes, not one.");
}
