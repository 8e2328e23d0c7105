using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;

namespace Farshot.Game.Core.Arenas;

/// <summary>Builds an arena, and single things of it, from its loaded models.</summary>
public sealed class ArenaParts(ArenaData data, IReadOnlyDictionary<string, Model> models, Layers layers)
{
    private const float WaterDepth = 2;
    private const float WaterWidth = 600;

    private readonly Palette palette = new([.. data.Palette.Values]);

    public SceneObject MakeScene(string name, ArenaSetup setup)
    {
        var obstacles = data.Obstacles.Select(solid => MakeSolid(solid, LayerNames.AliveStaticObstacle)).ToList();
        var crates = data.Crates.Where((_, i) => setup.Crates?.Contains(i) is not false).Select(MakeCrate).ToList();
        SceneObject scene = new(name)
        {
            Components = { new Arena { Data = data, Setup = setup, Parts = this, Obstacles = obstacles, Crates = crates }, MakeSurroundings() },
            Children = { MakeLand(), MakeFar(), Group("Obstacles", obstacles), Group("Crates", crates), Group("Scenery", data.Instances.Select(MakeCopies)) },
        };
        foreach (var link in data.Links) scene.Components.Add(new JumpLink { From = link.From, To = link.To });
        if (data.Weather is { } air)
            scene.Children.Add(new("Weather") { Components = { new Weather { Kind = air.Kind, Colors = air.Colours, Amount = air.Amount } } });
        if (data.Water is { } lake) scene.Children.Add(MakeWater(lake));
        return scene;
    }

    /// <summary>A crate; what breaks it is the match's business.</summary>
    public SceneObject MakeCrate(ArenaSolid crate) => MakeSolid(crate, LayerNames.PhysicObstacle);

    /// <summary>Something of the arena's style, solid and with its model.</summary>
    public SceneObject MakeSolid(ArenaSolid solid, string layer)
    {
        SceneObject made = new(solid.Model ?? solid.Mesh ?? "Solid")
        {
            Layer = layers[layer],
            Transform = { Position = solid.At, Rotation = Turn.ByAngles(0, solid.Yaw), Scale = new(solid.Scale) },
            Components = { solid.MakeShape(models.GetValueOrDefault("solid")) },
        };
        if (solid.Model is { } model) made.Components.Add(Dress(new MeshRenderer(), model));
        return made;
    }

    private SceneObject MakeLand()
    {
        var meshes = models["ground"].Meshes;
        SceneObject land = new("Land")
        {
            Components = { new MeshRenderer { Meshes = [.. meshes.Where(static mesh => mesh.Name != "water")], Palette = palette } },
            Children = { new("Water") { Components = { new WaterSurface { Meshes = [.. meshes.Where(static mesh => mesh.Name == "water")], Palette = palette } } } },
        };
        foreach (var solid in data.Colliders) land.Children.Add(MakeSolid(solid, LayerNames.Ground));
        return land;
    }

    private SceneObject MakeFar() =>
        new("Far") { Components = { new MeshRenderer { Meshes = models["far"].Meshes, Palette = palette, HasShadow = false } } };

    private SceneObject MakeCopies(ArenaData.Copies copies) =>
        new(copies.Model) { Components = { Dress(new Scatter { Tier = copies.Tier, Copies = copies.At }, copies.Model) } };

    /// <summary>What an arrow splashes into.</summary>
    private SceneObject MakeWater(ArenaData.Lake lake) => new("Lake")
    {
        Layer = layers[LayerNames.Water],
        Transform = { Position = new(0, lake.Height - WaterDepth / 2, 0) },
        Components = { new BoxShape { Size = new(WaterWidth, WaterDepth, WaterWidth), Surface = "water" } },
    };

    private Surroundings MakeSurroundings() => new()
    {
        Light = data.Light,
        Sky = data.Sky,
        Fog = data.Fog,
        Picture = data.Picture,
        Wind = data.Wind.Direction,
        WindStrength = data.Wind.Strength,
    };

    private T Dress<T>(T renderer, string model) where T : ModelRenderer
    {
        var traits = data.Models.GetValueOrDefault(model) ?? new();
        renderer.Meshes = models[$"decor_{model}"].Meshes;
        renderer.Palette = palette;
        renderer.Sways = traits.Sway;
        renderer.HasShadow = traits.Shadow;
        renderer.Glow = traits.Glow ? 3 : 0;
        return renderer;
    }

    private static SceneObject Group(string name, IEnumerable<SceneObject> parts)
    {
        SceneObject group = new(name);
        foreach (var part in parts) group.Children.Add(part);
        return group;
    }
}
