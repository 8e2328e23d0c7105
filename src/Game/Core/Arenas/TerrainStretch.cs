using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Core.Arenas;

/// <summary>
/// Deforms objects that connect both terrains, such as bridges and shores, as far as the opponent's terrain was moved. The second
/// texture coordinate is the share by which each vertex follows.
/// </summary>
public sealed class TerrainStretch : Component
{
    public required SceneObject Towards { get; set; }

    /// <summary>Keeps its height when the terrain is raised.</summary>
    public bool IsLevel { get; set; }

    protected override void OnStart()
    {
        var way = Towards.Transform.Position * (IsLevel ? new Vector3(1, 0, 1) : Vector3.One);
        if (way != Vector3.Zero && Object.Get<ModelRenderer>() is { } model) model.Meshes = [.. model.Meshes.Select(Move)];

        MeshData Move(MeshData mesh)
        {
            Vertex[] moved = [.. mesh.Vertices];
            for (var i = 0; i < moved.Length; i++) moved[i].Position += way * moved[i].TexturePlace.Y;
            return new(mesh.Name, moved, mesh.Indices);
        }
    }
}
