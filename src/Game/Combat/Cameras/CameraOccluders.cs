using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Occluder query: everything around a place that can hide it from a camera. Includes the ground and crates, but also trees and
/// flags, which have no collision.
/// </summary>
internal sealed class CameraOccluders
{
    private const float TooSmall = 0.8f; // metres high: grass and pebbles hide no fighter

    private readonly PhysicsSpace physics;
    private readonly uint solid;
    private readonly List<Vector3> corners = []; // three for each triangle

    public CameraOccluders(PhysicsSpace physics, uint solid, Stage stage, Vector3 center, float radius)
    {
        (this.physics, this.solid) = (physics, solid);
        foreach (var scatter in stage.Models.OfType<Scatter>())
            foreach (var mesh in scatter.Meshes)
                foreach (var copy in scatter.Copies)
                {
                    if (mesh.Bounds.Size.Y * copy.Scale < TooSmall) continue;
                    var place = Matrix4x4.CreateScale(copy.Scale) * Matrix4x4.CreateFromQuaternion(Turn.ByAngles(0, copy.Yaw))
                        * Matrix4x4.CreateTranslation(copy.At) * scatter.Transform.ToWorld;
                    if (Vector3.Distance(Vector3.Transform(mesh.Bounds.Center, place), center) > radius + mesh.Bounds.Radius * copy.Scale) continue;
                    Add(mesh, place, center, radius);
                }
    }

    private void Add(MeshData mesh, Matrix4x4 place, Vector3 center, float radius)
    {
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var a = Corner(i);
            if (Vector3.DistanceSquared(a, center) > radius * radius) continue;
            corners.Add(a);
            corners.Add(Corner(i + 1));
            corners.Add(Corner(i + 2));
        }

        Vector3 Corner(int index) => Vector3.Transform(mesh.Vertices[mesh.Indices[index]].Position, place);
    }

    public bool Hides(Vector3 point, Vector3 eye)
    {
        if (physics.IsBlocked(point, eye, solid)) return true;
        for (var i = 0; i < corners.Count; i += 3)
            if (Cuts(corners[i], corners[i + 1], corners[i + 2], point, eye - point)) return true;
        return false;
    }

    /// <summary>Distance from a lens to the nearest tree or flag. A leaf just in front of it fills the picture, and <see cref="Hides"/> may miss it.</summary>
    public float DistanceFrom(Vector3 eye)
    {
        var nearest = float.PositiveInfinity;
        foreach (var corner in corners) nearest = MathF.Min(nearest, Vector3.DistanceSquared(corner, eye));
        return MathF.Sqrt(nearest);
    }

    private static bool Cuts(Vector3 a, Vector3 b, Vector3 c, Vector3 from, Vector3 way)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var size = Vector3.Dot(ab, across);
        if (MathF.Abs(size) < 1e-9f) return false;
        var offset = from - a;
        var u = Vector3.Dot(offset, across) / size;
        if (u is < 0 or > 1) return false;
        var turned = Vector3.Cross(offset, ab);
        var v = Vector3.Dot(way, turned) / size;
        return v >= 0 && u + v <= 1 && Vector3.Dot(ac, turned) / size is >= 0 and <= 1;
    }
}
