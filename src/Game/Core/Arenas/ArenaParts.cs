using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;

namespace Farshot.Game.Core.Arenas;

/// <summary>Factory for an arena and its single objects, from loaded models.</summary>
public sealed class ArenaParts(ArenaData data, IReadOnlyDictionary<string, Model> models, Layers layers)
{
    private const float WaterDepth = 2;
    private const float WaterWidth = 600;

    private readonly Palette palette = new([.. data.Palette.Values]);

    /// <summary>Changes the materials for a season; also applied to objects that are built later.</summary>
    public Func<MeshData, MeshData> Season { get; set; } = static mesh => mesh;

    public SceneObject MakeScene(string name, ArenaSetup setup)
    {
        var obstacles = data.Obstacles.Select(solid => (solid.Moves, Thing: MakeSolid(solid, LayerNames.AliveStaticObstacle))).ToList();
        var crates = data.Crates.Where((_, i) => setup.Crates?.Contains(i) is not false).Select(crate => (crate.Moves, Thing: MakeCrate(crate))).ToList();
        var terrain = data.HasOpponentsLand ? MakeSide("EnemyTerrain", "opponent", moves: true) : null;
        Arena arena = new()
        {
            Data = data,
            Air = $"air_{name}",
            Setup = setup,
            Parts = this,
            Obstacles = [.. obstacles.Select(Thing)],
            Crates = [.. crates.Select(Thing)],
            EnemyTerrain = terrain,
        };
        SceneObject scene = new(name) { Components = { arena, MakeSurroundings() }, Children = { MakeSide("Terrain", "ground", moves: false), MakeFar() } };
        if (terrain is not null)
        {
            terrain.Transform.Position = setup.EnemyTerrain;
            scene.Children.Add(terrain);
            scene.Children.Add(MakeBetween(terrain));
        }
        if (data.Weather is { } air)
            scene.Children.Add(new("Weather") { Components = { new Weather { Kind = air.Kind, Colors = air.Colours, Amount = air.Amount } } });
        if (data.Water is { } lake) scene.Children.Add(MakeLake(lake, terrain));
        return scene;

        // Everything on the opponent's terrain, or everything else.
        SceneObject MakeSide(string side, string land, bool moves)
        {
            SceneObject made = new(side)
            {
                Children =
                {
                    MakeLand(land, data.Colliders.Where(solid => solid.Moves == moves)),
                    Group("Obstacles", obstacles.Where(solid => solid.Moves == moves).Select(Thing)),
                    Group("Crates", crates.Where(crate => crate.Moves == moves).Select(Thing)),
                    Group("Scenery", data.Instances.Where(copies => copies.Moves == moves).Select(MakeCopies)),
                },
            };
            foreach (var link in data.Links.Where(link => link.Moves == moves)) made.Components.Add(new JumpLink { From = link.From, To = link.To });
            return made;
        }

        static SceneObject Thing((bool Moves, SceneObject Thing) placed) => placed.Thing;
    }

    /// <summary>A crate; the match decides what breaks it.</summary>
    public SceneObject MakeCrate(ArenaSolid crate) => MakeSolid(crate, LayerNames.PhysicObstacle);

    /// <summary>A solid object with its model.</summary>
    public SceneObject MakeSolid(ArenaSolid solid, string layer)
    {
        SceneObject made = new(solid.Model ?? solid.Mesh ?? "Solid")
        {
            Layer = layers[layer],
            Transform = { Position = solid.At, Rotation = Turn.ByAngles(0, solid.Yaw), Scale = new(solid.Scale) },
            Components =
            {
                solid.Exact ? new MeshShape { Mesh = models[$"decor_{solid.Model}"].Meshes[0], Surface = solid.Surface }
                    : solid.MakeShape(models.GetValueOrDefault("solid")),
            },
        };
        if (solid.Model is { } model) made.Components.Add(Dress(new MeshRenderer { IsScenery = layer == LayerNames.Ground }, model));
        return made;
    }

    private SceneObject MakeLand(string file, IEnumerable<ArenaSolid> solids)
    {
        SceneObject land = new("Land")
        {
            Components = { new MeshRenderer
            {
                Meshes = [.. models[file].Meshes.Where(static mesh => mesh.Name is not ("water" or "between"))],
                Palette = palette,
                IsGround = true,
            } },
        };
        foreach (var solid in solids) land.Children.Add(MakeSolid(solid, LayerNames.Ground));
        return land;
    }

    /// <summary>The bridge between both terrains.</summary>
    private SceneObject MakeBetween(SceneObject terrain) =>
        new("Between") { Components = { new MeshRenderer { Meshes = GroundMesh("between"), Palette = palette, IsScenery = true }, new TerrainStretch { Towards = terrain } } };

    private MeshData[] GroundMesh(string name) => [.. models["ground"].Meshes.Where(mesh => mesh.Name == name)];

    private SceneObject MakeFar() =>
        new("Far") { Components = { new MeshRenderer { Meshes = models["far"].Meshes, Palette = palette, HasShadow = false, IsScenery = true } } };

    private SceneObject MakeCopies(ArenaData.Copies copies) =>
        new(copies.Model) { Components = { Dress(new Scatter { Tier = copies.Tier, Copies = copies.At }, copies.Model) } };

    /// <summary>The water surface, and the trigger in which arrows splash.</summary>
    private SceneObject MakeLake(ArenaData.Lake lake, SceneObject? terrain)
    {
        SceneObject surface = new("Surface") { Components = { new WaterSurface { Meshes = GroundMesh("water"), Palette = palette } } };
        if (terrain is not null) surface.Components.Add(new TerrainStretch { Towards = terrain, IsLevel = true });
        SceneObject depth = new("Depth")
        {
            Layer = layers[LayerNames.Water],
            Transform = { Position = new(0, lake.Height - WaterDepth / 2, 0) },
            Components = { new BoxShape { Size = new(WaterWidth, WaterDepth, WaterWidth), Surface = "water" } },
        };
        return new("Lake") { Children = { surface, depth, Group("Swimmers", data.Swimmers.Select(MakeSwimmer)) } };
    }

    private SceneObject MakeSwimmer(ArenaData.Animal animal) => new(animal.Model)
    {
        Transform = { Position = animal.At },
        Components = { Dress(new MeshRenderer(), animal.Model), new Swimmer { Speed = animal.Turn } },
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
        renderer.Meshes = [.. models[$"decor_{model}"].Meshes.Select(Season)];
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
