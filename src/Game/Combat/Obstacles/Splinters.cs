using System.Numerics;
using System.Runtime.CompilerServices;
using Farshot.Engine.Models;

namespace Farshot.Game.Combat.Obstacles;

/// <summary>Mesh fracturing: splits a model's hull into eight thin corner pieces. Cached for each model.</summary>
public static class Splinters
{
    private const int Finest = 4; // maximum number of subdivisions of a triangle

    private static readonly ConditionalWeakTable<MeshData, IReadOnlyList<MeshData>> Known = [];

    public static IReadOnlyList<MeshData> Of(MeshData mesh) => Known.GetValue(mesh, Break);

    private static IReadOnlyList<MeshData> Break(MeshData mesh)
    {
        var corners = Enumerable.Range(0, 8).Select(static _ => new List<Vertex>()).ToArray();
        var (center, longest) = (mesh.Bounds.Center, mesh.Bounds.Size.Length() / 4);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
            Sort(mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]], Finest);
        return [.. corners.Where(static corner => corner.Count > 0).Select((corner, i) => BothSides($"{mesh.Name} piece {i}", corner))];

        void Sort(Vertex a, Vertex b, Vertex c, int left)
        {
            var (ab, bc, ca) = (Vector3.Distance(a.Position, b.Position), Vector3.Distance(b.Position, c.Position), Vector3.Distance(c.Position, a.Position));
            if (left == 0 || MathF.Max(ab, MathF.Max(bc, ca)) < longest)
            {
                var way = (a.Position + b.Position + c.Position) / 3 - center;
                corners[(way.X > 0 ? 1 : 0) + (way.Y > 0 ? 2 : 0) + (way.Z > 0 ? 4 : 0)].AddRange([a, b, c]);
            }
            else if (ab >= bc && ab >= ca) Halve(a, b, c, left - 1);
            else if (bc >= ca) Halve(b, c, a, left - 1);
            else Halve(c, a, b, left - 1);
        }

        void Halve(Vertex a, Vertex b, Vertex c, int left)
        {
            var middle = a;
            middle.Position = (a.Position + b.Position) / 2;
            Sort(a, middle, c, left);
            Sort(middle, b, c, left);
        }
    }

    /// <summary>Doubles the faces: the piece rotates in the air, so its back is visible too.</summary>
    private static MeshData BothSides(string name, List<Vertex> vertices)
    {
        var indices = new uint[vertices.Count * 2];
        for (var i = 0; i < vertices.Count; i++) (indices[i], indices[^(i + 1)]) = ((uint)i, (uint)i);
        return new(name, [.. vertices], indices);
    }
}
