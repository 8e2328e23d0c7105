using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Core.Arenas;

/// <summary>
/// Draws out what reaches from the player's land to the opponent's, as far as that one has been moved: bridges, and the
/// shores in the water. The second texture coordinate says how far each point goes along.
/// </summary>
public sealed class Stretch : Component
{
    public required SceneObject Towards { get; set; }

    /// <summary>It stays as high as it is, wherever the land goes.</summary>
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
