namespace Farshot.Engine.Models;

/// <summary>
/// Triangles as plain data: what the renderer uploads and the physics builds its ground from.
/// The outward normal of a triangle (a, b, c) is cross(c - a, b - a).
/// </summary>
public sealed class MeshData(string name, Vertex[] vertices, uint[] indices, bool isSkinned = false)
{
    public string Name => name;
    public Vertex[] Vertices => vertices;

    /// <summary>Three for each triangle.</summary>
    public uint[] Indices => indices;

    /// <summary>Moved by the joints of a pose. The vertices then stand in the rest pose.</summary>
    public bool IsSkinned => isSkinned;

    public Bounds Bounds { get; } = Bounds.Of(vertices);
}
