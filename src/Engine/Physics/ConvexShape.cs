using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

/// <summary>The tight skin around a mesh, for rocks and debris that tumble.</summary>
public sealed class ConvexShape : Shape
{
    public required MeshData Mesh { get; set; }

    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale)
    {
        JVector[] corners = [.. Mesh.Vertices.Select(vertex => (JVector)(vertex.Position * scale))];
        return [new PointCloudShape(ShapeHelper.SampleHull(corners))]; // the solver asks every point again and again: a few must do
    }
}
