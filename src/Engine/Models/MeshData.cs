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

    /// <summary>One mesh out of several: it is drawn at once. All of them are skinned, or none.</summary>
    public static MeshData Join(string name, IReadOnlyCollection<MeshData> parts)
    {
        List<uint> indices = [];
        var first = 0u;
        foreach (var part in parts)
        {
            foreach (var index in part.Indices) indices.Add(first + index);
            first += (uint)part.Vertices.Length;
        }
        return new(name, [.. parts.SelectMany(static part => part.Vertices)], [.. indices], parts.All(static part => part.IsSkinned));
    }
}
