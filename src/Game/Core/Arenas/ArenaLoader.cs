using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;

namespace Farshot.Game.Core.Arenas;

/// <summary>Loads arenas from the folders below assets/arenas and builds their scenes.</summary>
public sealed class ArenaLoader
{
    private readonly AssetCache assets;
    private readonly Layers layers;

    public ArenaLoader(AssetCache assets, PhysicsSpace physics, Layers layers)
    {
        (this.assets, this.layers) = (assets, layers);
        assets.Add(new AssetLoader<ArenaData>(ArenaData.Load));
        foreach (var layer in new[] { layers.Names[Layers.Default], LayerNames.Ragdoll, LayerNames.Projectile, LayerNames.PhysicObstacle })
            physics.SetCollision(LayerNames.Water, layer, false); // fighters and crates sink
    }

    /// <summary>The names of all arenas.</summary>
    public static IReadOnlyList<string> Names { get; } =
        [.. Directory.GetDirectories(AssetFolder.PathOf("arenas")).Select(static folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];

    /// <summary>
    /// Loads an arena asynchronously and builds its scene, ready to be opened. The scene keeps its models until it is destroyed. A
    /// missing terrain throws; a missing tree does not.
    /// </summary>
    public async Task<SceneObject> Build(string name, ArenaSetup? setup = null, CancellationToken cancel = default)
    {
        AssetClaims claims = new(assets);
        try
        {
            var data = (await claims.Load<ArenaData>(PathOf(name), cancel)).Value;
            var files = FilesOf(data).ToList();
            var loaded = await Task.WhenAll(files.Select(file => claims.Load<Model>($"arenas/{name}/{file}.glb", cancel)));
            var models = files.Zip(loaded).ToDictionary(static pair => pair.First, static pair => pair.Second.Value);
            if (files.Zip(loaded).Any(static pair => pair.First is "ground" or "solid" or "opponent" && pair.Second.IsPlaceholder))
                throw new InvalidDataException($"The arena {name} has no land to stand on.");

            var scene = new ArenaParts(data.OfRound(setup?.Round ?? 0), models, layers).MakeScene(name, setup ?? new());
            claims.OwnedBy(scene.Require<Arena>());
            return scene;
        }
        catch
        {
            claims.Dispose();
            throw;
        }
    }

    /// <summary>The music of duels in an arena, for playing it before the arena is built.</summary>
    public async Task<string> GetMusic(string name)
    {
        using var data = await assets.Load<ArenaData>(PathOf(name));
        return data.Value.Music;
    }

    private static string PathOf(string name) => $"arenas/{name}/arena.json";

    private static IEnumerable<string> FilesOf(ArenaData data)
    {
        IEnumerable<ArenaSolid> solids = [.. data.Obstacles, .. data.Crates, .. data.Rounds.SelectMany(static round => round.Crates)];
        IEnumerable<string?> decor =
        [
            .. data.Instances.Select(static copies => copies.Model),
            .. data.Swimmers.Select(static animal => animal.Model),
            .. solids.Select(static solid => solid.Model),
            .. data.Pillars.SelectMany(static round => round.Models),
            data.Podium?.Model,
        ];
        List<string> land = ["ground", "far"];
        if (data.Colliders.Any(static solid => solid.Mesh is not null)) land.Add("solid");
        if (data.HasOpponentsLand) land.Add("opponent");
        return [.. land, .. decor.OfType<string>().Distinct().Select(static name => $"decor_{name}")];
    }
}
