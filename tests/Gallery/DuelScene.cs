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
    public static SceneObject Build(string arena)
    {
        var folder = AssetFolder.PathOf($"arenas/{arena}");
        var data = JObject.Parse(File.ReadAllText($"{folder}/arena.json"));
        Palette palette = new([.. ((JObject)data["palette"]!).PropertyValues().Select(static color => Color.Parse((string)color!))]);
        SceneObject scene = new(arena) { Components = { ReadSurroundings(data) } };
        scene.Children.Add(new("Ground") { Components = { new MeshRenderer { Meshes = Load("ground"), Palette = palette } } });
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
                        Copies = [.. row["at"]!.Select(static at => new Scatter.Copy(new((float)at[0]!, (float)at[1]!, (float)at[2]!), (float)at[3]!, (float)at[4]!))],
                        Sways = (bool?)about["sway"] ?? false,
                        HasShadow = (bool?)about["shadow"] ?? true,
                        Glow = (bool?)about["glow"] is true ? 3 : 0,
                    },
                },
            });
        }
        scene.Children.Add(Fighter(data["player"]!, "bow_hold"));
        scene.Children.Add(Fighter(data["enemy"]!, "idle"));
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        camera.Transform.Position = new(0.55f, 2.1f, -3.6f);
        scene.Children.Add(camera);
        return scene;

        IReadOnlyList<MeshData> Load(string file) => ModelImporter.Load($"{folder}/{file}.glb").Meshes;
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

    private static SceneObject Fighter(JToken start, string clip)
    {
        var parts = new[] { "head_bold", "hair_quiff", "uniform_ranger" }.Select(static part => ModelImporter.Load(AssetFolder.PathOf($"models/cast/{part}_low.glb"))).ToArray();
        Figure figure = new() { Skeleton = parts[0].Skeleton };
        ModelImporter.Load(AssetFolder.PathOf("models/clips.glb")).Clips[clip].Sample(0.2f, figure.Places);
        SceneObject fighter = new("Fighter") { Components = { figure, new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Meshes)], Palette = ReadPalette("base", "ranger_blue"), HasOutline = true } } };
        fighter.Transform.Position = new((float)start["at"]![0]!, (float)start["at"]![1]!, (float)start["at"]![2]!);
        fighter.Transform.Rotation = Turn.ByAngles(0, (float)start["yaw"]!);
        return fighter;
    }

    private static Palette ReadPalette(params ReadOnlySpan<string> names)
    {
        var data = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("data/palettes.json")));
        var slots = data["slots"]!.Select(static slot => (string)slot!).ToList();
        var colors = new Color[Palette.SlotCount];
        foreach (var name in names)
            foreach (var (slot, color) in (JObject)data[name]!) colors[slots.IndexOf(slot)] = Color.Parse((string)color!);
        return new(colors);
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
