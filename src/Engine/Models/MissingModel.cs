using System.Numerics;

namespace Farshot.Engine.Models;

/// <summary>Placeholder for models that fail to load: a box in a conspicuous colour.</summary>
internal static class MissingModel
{
    public static Model Make()
    {
        List<Vertex> vertices = [];
        List<uint> indices = [];
        foreach (var normal in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ })
        {
            Vector3 right = new(normal.Y, normal.Z, normal.X);
            var up = Vector3.Cross(normal, right);
            var first = (uint)vertices.Count;
            foreach (var (x, y) in new[] { (-1, -1), (1, -1), (1, 1), (-1, 1) })
                vertices.Add(new((normal + x * right + y * up) * 0.25f + Vector3.UnitY * 0.25f, normal, new(1, 0, 1, 1)));
            indices.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
        return new()
        {
            Meshes = [new("missing", [.. vertices], [.. indices])],
            Clips = new Dictionary<string, Clip>(),
        };
    }
}
