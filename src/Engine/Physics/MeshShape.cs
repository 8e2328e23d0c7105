using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

/// <summary>A static, one-sided triangle mesh collider: ground and buildings.</summary>
public sealed class MeshShape : Shape
{
    public required MeshData Mesh { get; set; }

    /// <summary>A mesh collider is never part of a compound body.</summary>
    private protected override Solid? Owner => Object.Get<Solid>();

    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale)
    {
        Vector3[] corners = [.. Mesh.Vertices.Select(vertex => vertex.Position * scale)];
        var order = new int[Mesh.Indices.Length];
        for (var i = 0; i < order.Length; i += 3) // the solver uses the opposite winding order
            (order[i], order[i + 1], order[i + 2]) = ((int)Mesh.Indices[i], (int)Mesh.Indices[i + 2], (int)Mesh.Indices[i + 1]);
        var mesh = TriangleMesh.Create<Vector3>(corners, order, ignoreDegenerated: true);
        return Enumerable.Range(0, mesh.Indices.Length).Select(i => new Triangle(mesh, i));
    }

    /// <summary>Replaces the library's ray test, which excludes edges and corners, so that rays slip through the seams of a mesh.</summary>
    private sealed class Triangle(TriangleMesh mesh, int index) : TriangleShape(mesh, index)
    {
        private const float Seam = 1e-5f;

        public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float distance)
        {
            ref readonly var triangle = ref Mesh.Indices[Index];
            (normal, distance) = (default, float.MaxValue);
            var corner = Mesh.Vertices[triangle.IndexA];
            var sideB = Mesh.Vertices[triangle.IndexB] - corner;
            var sideC = Mesh.Vertices[triangle.IndexC] - corner;
            var across = direction % sideC;
            var facing = JVector.Dot(sideB, across);
            if (facing <= 1e-12f) return false; // back face
            var fromCorner = origin - corner;
            var over = fromCorner % sideB;
            var b = JVector.Dot(fromCorner, across) / facing;
            var c = JVector.Dot(direction, over) / facing;
            var reached = JVector.Dot(sideC, over) / facing;
            if (b < -Seam || c < -Seam || b + c > 1 + Seam || reached < 0) return false;
            (normal, distance) = (triangle.Normal, reached);
            return true;
        }
    }
}
