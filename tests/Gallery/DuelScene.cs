using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Gallery;

/// <summary>An arena with its two fighters, as it looks when a duel begins.</summary>
internal static class DuelScene
{
    public static IEnumerable<string> Arenas => Directory.GetDirectories(AssetFolder.PathOf("arenas")).Select(static folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal);

    public static SceneObject Build(string arena)
    {
        var scene = BuildPlace(arena);
        var data = JObject.Parse(File.ReadAllText(AssetFolder.PathOf($"arenas/{arena}/arena.json")));
        scene.Children.Add(Place(Cast.Fighter("robin", "bow_hold", false, "RegularUniformUncommon", "TraditionalEnglishBowUncommon"), data["player"]!));
        scene.Children.Add(Place(Cast.Fighter("mara", "bow_idle", false, "SportsUniformRare", "RamhornBowRare"), data["enemy"]!));
        AddShot(scene, Read(data["player"]!["at"]!), Read(data["enemy"]!["at"]!));
        return scene;
    }

    /// <summary>The arena without fighters, and a camera where the player's stands.</summary>
    public static SceneObject BuildPlace(string arena)
    {
        var folder = AssetFolder.PathOf($"arenas/{arena}");
        var data = JObject.Parse(File.ReadAllText($"{folder}/arena.json"));
        Palette palette = new([.. ((JObject)data["palette"]!).PropertyValues().Select(static color => Color.Parse((string)color!))]);
        SceneObject scene = new(arena) { Components = { ReadSurroundings(data) } };
        var ground = Load("ground");
        scene.Children.Add(new("Ground") { Components = { new MeshRenderer { Meshes = [.. ground.Where(static mesh => mesh.Name != "water")], Palette = palette } } });
        scene.Children.Add(new("Water") { Components = { new WaterSurface { Meshes = [.. ground.Where(static mesh => mesh.Name == "water")], Palette = palette } } });
        scene.Children.Add(new("Far") { Components = { new MeshRenderer { Meshes = Load("far"), Palette = palette, HasShadow = false } } });
        foreach (var row in data["instances"]!)
        {
            var name = (string)row["model"]!;
            var about = data["models"]![name]!;
            scene.Children.Add(new(name)
            {
                Components =
                {
                    new Scatter
                    {
                        Meshes = Load($"decor_{name}"),
                        Palette = palette,
                        Tier = (int)row["tier"]!,
                        Copies = [.. row["at"]!.Select(static at => new Scatter.Copy(Read(at), (float)at[3]!, (float)at[4]!))],
                        Sways = (bool?)about["sway"] ?? false,
                        HasShadow = (bool?)about["shadow"] ?? true,
                        Glow = (bool?)about["glow"] is true ? 3 : 0,
                    },
                },
            });
        }
        foreach (var things in data["obstacles"]!.Concat(data["crates"]!).GroupBy(static thing => (string)thing["model"]!))
        {
            scene.Children.Add(new(things.Key)
            {
                Components =
                {
                    new Scatter
                    {
                        Meshes = Load($"decor_{things.Key}"),
                        Palette = palette,
                        Copies = [.. things.Select(static thing => new Scatter.Copy(Read(thing["at"]!), (float)thing["yaw"]!, (float?)thing["scale"] ?? 1))],
                    },
                },
            });
        }
        if (data["weather"] is { } weather)
        {
            scene.Children.Add(new("Weather")
            {
                Components =
                {
                    new Weather
                    {
                        Kind = Enum.Parse<WeatherKind>((string)weather["kind"]!, ignoreCase: true),
                        Colors = [.. weather["colours"]!.Select(static color => Color.Parse((string)color!))],
                        Amount = (float)weather["amount"]!,
                    },
                },
            });
        }
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        var (player, enemy) = (Read(data["player"]!["at"]!), Read(data["enemy"]!["at"]!));
        camera.Transform.Position = player + new Vector3(0.65f, 2.25f, -5.4f);
        camera.Transform.Rotation = Turn.Towards(Vector3.Lerp(player, enemy, 0.36f) + new Vector3(1.1f, 1, 0) - camera.Transform.Position);
        scene.Children.Add(camera);
        return scene;

        IReadOnlyList<MeshData> Load(string file) => ModelImporter.Load($"{folder}/{file}.glb").Meshes;
    }

    private static Vector3 Read(JToken at) => new((float)at[0]!, (float)at[1]!, (float)at[2]!);

    private static void AddShot(SceneObject scene, Vector3 player, Vector3 enemy)
    {
        var from = player + new Vector3(0.35f, 1.4f, 0.7f);
        Vector3[] arc = [.. Enumerable.Range(0, 40).Select(i => from + new Vector3(0, 6.2f, 21) * (i * 0.034f) - new Vector3(0, 4.95f, 0) * (i * i * 0.034f * 0.034f))];
        Line line = new() { Width = Curve.Straight((0, 0.07f), (1, 0.05f)), Colors = new(Color.Parse("#fff6da"), Color.Parse("#ffe9a0").WithAlpha(0.6f)), DashLength = 0.45f, DashShare = 0.55f, Glow = 1.1f, Points = arc };
        scene.Children.Add(new("Line") { Components = { line } });
        scene.Children.Add(Ring(player, Color.Parse("#ffd973"), 1.3f));
        scene.Children.Add(Ring(enemy, Color.Parse("#ff5a3c"), 1.7f));
        SceneObject burst = new("Burst")
        {
            Components =
            {
                new ParticleSystem
                {
                    Sprite = Sprite.Spark, Bursts = [new(90)], Shape = EmitterShape.Dome(0.1f), Speed = (2, 9), Lifetime = (0.5f, 0.95f), Size = (0.03f, 0.05f), Drag = 2, Gravity = 9,
                    Stretch = 0.07f, Colors = new(Color.Parse("#ffb347"), Color.Parse("#ffe08a")), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)), Glow = 6,
                },
            },
            Children =
            {
                new("Dust")
                {
                    Components =
                    {
                        new ParticleSystem
                        {
                            Sprite = Sprite.Puff, Bursts = [new(22)], Shape = EmitterShape.Ball(0.3f), Speed = (0.8f, 1.6f), Lifetime = (0.9f, 1.6f), Size = (0.5f, 0.8f), Drag = 2.2f, Spin = (-40, 40), Angle = (0, 360),
                            SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.6f)), Colors = Color.Parse("#d8b79a").WithAlpha(0.7f), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
                        },
                    },
                },
                new("Flash") { Components = { new ParticleSystem { Sprite = Sprite.Glow, Bursts = [new(1)], Speed = (0, 0), Lifetime = (0.4f, 0.4f), Size = (3, 3), Colors = Color.Parse("#ffc36b"), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)), Glow = 4 } } },
            },
        };
        burst.Transform.Position = enemy + new Vector3(0.4f, 1.1f, -0.5f);
        scene.Children.Add(burst);
    }

    private static SceneObject Ring(Vector3 at, Color color, float size)
    {
        SceneObject ring = new("Ring") { Components = { new Decal { Color = color, Size = size, Glow = 1.3f } } };
        ring.Transform.Position = at;
        return ring;
    }

    private static Surroundings ReadSurroundings(JObject data)
    {
        var reader = JsonSerializer.Create(new() { Converters = { new VectorReader(), new HeapReader() } });
        return new()
        {
            Light = data["light"]!.ToObject<Light>(reader)!,
            Sky = data["sky"]!.ToObject<Sky>(reader)!,
            Fog = data["fog"]!.ToObject<Fog>(reader)!,
            Picture = data["picture"]!.ToObject<Picture>(reader)!,
            Wind = new((float)data["wind"]!["direction"]![0]!, (float)data["wind"]!["direction"]![1]!),
            WindStrength = (float)data["wind"]!["strength"]!,
        };
    }

    private static SceneObject Place(SceneObject fighter, JToken start)
    {
        fighter.Transform.Position = new((float)start["at"]![0]!, (float)start["at"]![1]!, (float)start["at"]![2]!);
        fighter.Transform.Rotation = Turn.ByAngles(0, (float)start["yaw"]!);
        return fighter;
    }

    private sealed class VectorReader : JsonConverter<Vector3>
    {
        public override Vector3 ReadJson(JsonReader reader, Type type, Vector3 existing, bool hasExisting, JsonSerializer serializer)
        {
            var parts = JArray.Load(reader);
            return new((float)parts[0], (float)parts[1], (float)parts[2]);
        }

        public override void WriteJson(JsonWriter writer, Vector3 value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    private sealed class HeapReader : JsonConverter<Fog.Heap>
    {
        public override Fog.Heap ReadJson(JsonReader reader, Type type, Fog.Heap existing, bool hasExisting, JsonSerializer serializer)
        {
            var parts = JArray.Load(reader);
            return new(new((float)parts[0], (float)parts[1], (float)parts[2]), (float)parts[3], (float)parts[4]);
        }

        public override void WriteJson(JsonWriter writer, Fog.Heap value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
