using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Graphics;

public static class ModelBounds
{
    private static readonly Bounds Least = new(new(-0.5f), new(0.5f));

    extension(SceneObject root)
    {
        /// <summary>The bounding box of all renderers on an object and its children, in local space; at least a metre around its position.</summary>
        public Bounds GetRendererBounds()
        {
            var (min, max) = (Least.Min, Least.Max);
            if (!Matrix4x4.Invert(root.Transform.ToWorld, out var toRoot)) return Least;
            foreach (var renderer in root.GetAllInTree<ModelRenderer>(inactive: false))
            {
                var place = renderer.Transform.ToWorld * toRoot;
                foreach (var mesh in renderer.Meshes)
                {
                    foreach (var vertex in mesh.Vertices)
                    {
                        var point = Vector3.Transform(vertex.Position, place);
                        (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
                    }
                }
            }
            return new(min, max);
        }
    }
}
