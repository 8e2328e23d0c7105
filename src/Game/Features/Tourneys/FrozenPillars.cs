using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Core.Arenas;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Ice version of the pillars arena: lava becomes shining ice, and snow lies on the basalt.</summary>
public static class FrozenPillars
{
    private static readonly Light Light = new()
    {
        Direction = new(-0.42f, 0.5f, 0.62f),
        Sun = new(1.5f, 1.62f, 2.1f),
        Above = new(0.26f, 0.42f, 0.82f),
        Below = new(0.16f, 0.5f, 0.74f),
        Rim = new(1.3f, 2.1f, 2.9f),
        RimPower = 2.2f,
        Fill = new(0.24f, 0.25f, 0.32f),
        Toon = 0.45f,
    };

    private static readonly Sky Sky = new()
    {
        Zenith = new(0.02f, 0.035f, 0.18f),
        Middle = new(0.06f, 0.16f, 0.5f),
        Horizon = new(0.36f, 0.95f, 1.12f),
        Glow = new(0.5f, 0.9f, 1.1f),
        Below = new(0.2f, 0.62f, 0.95f),
        Clouds = 1,
        CloudSeed = 17,
    };

    /// <summary>Changes an arena that is built but not opened yet.</summary>
    public static void Freeze(SceneObject scene)
    {
        var surroundings = scene.Require<Surroundings>();
        (surroundings.Light, surroundings.Sky) = (Light, Sky);
        surroundings.Fog = surroundings.Fog with { Density = 0.0066f };
        surroundings.Picture = surroundings.Picture with { Exposure = 0.7f, Saturation = 1.04f };
        if (scene.GetInTree<Weather>() is { } weather) (weather.Kind, weather.Colors, weather.Amount) = (WeatherKind.Snow, [Color.White], 1.2f);
        var arena = scene.Require<Arena>();
        arena.Air = "air_snowy_north";
        Dictionary<MeshData, MeshData> covered = []; // pillars of one kind keep sharing one mesh
        arena.Parts.Season = mesh => covered.TryGetValue(mesh, out var known) ? known : covered[mesh] = StadiumLook.Cover(mesh);
        foreach (var things in scene.GetAllInTree<ModelRenderer>())
            things.Meshes = [.. things.Meshes.Select(things.Object.Name is "melt" || things.Object.Name.StartsWith("crust", StringComparison.Ordinal)
                ? Chill : arena.Parts.Season)];
    }

    /// <summary>Recolours the hot parts of a mesh to ice of the same brightness.</summary>
    private static MeshData Chill(MeshData mesh) => new(mesh.Name, [.. mesh.Vertices.Select(static point =>
    {
        point.Colour = new Vector4(point.Colour.Z, 0.35f * point.Colour.X + 0.65f * point.Colour.Y, point.Colour.X, point.Colour.W);
        return point;
    })], mesh.Indices);
}
