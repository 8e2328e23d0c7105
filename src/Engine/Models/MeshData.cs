namespace Farshot.Engine.Models;

/// <summary>
/// An indexed triangle mesh in memory: uploaded by the renderer, and used as collision geometry by the physics.
/// The outward normal of a triangle (a, b, c) is cross(c - a, b - a).
/// </summary>
public sealed class MeshData(string name, Vertex[] vertices, uint[] indices, bool isSkinned = false)
{
    public string Name => name;
    public Vertex[] Vertices => vertices;

    /// <summary>Three indices for each triangle.</summary>
    public uint[] Indices => indices;

    /// <summary>Deformed by the joints of a pose; the vertices are in the rest pose.</summary>
    public bool IsSkinned => isSkinned;

    public Bounds Bounds { get; } = Bounds.Of(vertices);

    /// <summary>Merges several meshes, so that they are drawn in one call. All of them are skinned, or none.</summary>
    public static MeshData Join(string name, IReadOnlyCollection<MeshData> parts)
    {
        var joined = new Vertex[parts.Sum(static part => part.Vertices.Length)];
        var triangles = new uint[parts.Sum(static part => part.Indices.Length)];
        var (first, next) = (0, 0);
        foreach (var part in parts)
        {
            part.Vertices.CopyTo(joined, first);
            foreach (var index in part.Indices) triangles[next++] = (uint)first + index;
            first += part.Vertices.Length;
        }
        return new(name, joined, triangles, parts.All(static part => part.IsSkinned));
    }
}
