using System.Numerics;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Engine.Tests.Physics;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Engine.Tests.Navigation;

/// <summary>The arenas as they are shipped: where fighters may move to, they must be able to go.</summary>
public sealed class ArenaTests
{
    public static TheoryData<string> Arenas => [.. Directory.GetDirectories(RepositoryFiles.Path("assets/arenas")).Select(static folder => Path.GetFileName(folder)!)];

    [Theory]
    [MemberData(nameof(Arenas))]
    public void Fighters_reach_every_spot_of_their_side(string arena)
    {
        var folder = RepositoryFiles.Path($"assets/arenas/{arena}");
        var data = JObject.Parse(File.ReadAllText($"{folder}/arena.json"));
        using PhysicsStage stage = new();
        var meshes = File.Exists($"{folder}/solid.glb") ? ModelImporter.Load($"{folder}/solid.glb").Meshes : [];
        foreach (var solid in data["colliders"]!.Concat(data["obstacles"]!).Concat(data["crates"]!))
        {
            var scale = (float?)solid["scale"] ?? 1;
            var (shape, height) = ReadShape(solid, meshes);
            var made = stage.Put((string?)solid["model"] ?? "Ground", (solid["at"] is { } at ? Read(at) : default) + new Vector3(0, height * scale / 2, 0), shape);
            made.Transform.Rotation = Turn.ByAngles(0, (float?)solid["yaw"] ?? 0);
            made.Transform.Scale = new(scale);
        }
        foreach (var link in data["links"]!) stage.Put("Link", Read(link["from"]!), new JumpLink { To = Read(link["to"]!) - Read(link["from"]!) });
        stage.Run(0.1);

        var ground = stage.Game.Host.Services.Get<Ground>();
        foreach (var side in new[] { "player", "enemy" })
        {
            var start = Read(data[side]!["at"]!);
            foreach (var spot in data["spots"]![side]!.Select(Read))
            {
                Assert.Equal(spot.Y, ground.HeightAt(spot.X, spot.Z, spot.Y) ?? float.NaN, 0.02f);
                Assert.True(ground.FindPath(start, spot).Status is PathStatus.Complete, $"the {side} cannot go from {start} to {spot}");
            }
        }
        Assert.Empty(stage.Game.Errors);
    }

    private static (Shape Shape, float Height) ReadShape(JToken solid, IReadOnlyList<MeshData> meshes)
    {
        if (solid["mesh"] is { } name) return (new MeshShape { Mesh = meshes.Single(mesh => mesh.Name == (string)name!) }, 0);
        if (solid["box"] is { } box) return (new BoxShape { Size = Read(box) * 2 }, Read(box).Y * 2);
        var (radius, height) = ((float)solid["cylinder"]![0]!, (float)solid["cylinder"]![1]!);
        return (new CylinderShape { Radius = radius, Height = height }, height);
    }

    private static Vector3 Read(JToken vector) => new((float)vector[0]!, (float)vector[1]!, (float)vector[2]!);
}
