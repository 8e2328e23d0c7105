using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Newtonsoft.Json.Linq;

namespace Farshot.Gallery;

/// <summary>Fighters to be looked at, standing still in a moment of a clip.</summary>
internal static class Cast
{
    public static readonly PaletteBook Palettes = new(File.ReadAllText(AssetFolder.PathOf("data/palettes.json")));

    private static readonly JObject Looks = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("data/looks.json")));
    private static readonly IReadOnlyDictionary<string, Clip> Clips = Load("clips").Clips;

    public static IEnumerable<string> Bodies => ((JObject)Looks["bodies"]!).Properties().Select(static body => body.Name);

    /// <param name="detail">"_low" for the smaller meshes of a duel, "" for the full ones.</param>
    public static SceneObject Fighter(string body, string uniform, string colors, string clip, string detail = "_low")
    {
        var look = Looks["bodies"]![body]!;
        Model[] parts = [Load($"cast/{look["head"]}{detail}"), Load($"cast/{look["hair"]}{detail}"), Load($"cast/{uniform}{detail}")];
        Figure figure = new() { Skeleton = parts[0].Skeleton };
        Clips[clip].Sample(0.2f, figure.Places);
        SceneObject fighter = new(body)
        {
            Components = { figure, new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Meshes)], Palette = Palettes.Mix("base", (string)look["palette"]!, colors), HasOutline = true } },
        };
        if (clip.StartsWith("bow")) fighter.Children.Add(Bow(clip == "bow_hold" ? 0.42f : 0, detail));
        return fighter;
    }

    private static SceneObject Bow(float draw, string detail)
    {
        var model = Load($"weapons/bow_recurve{detail}");
        Figure bow = new() { Skeleton = model.Skeleton };
        bow.Places[model.Skeleton!.Require("nock")].Position.Z -= draw;
        return new("Bow") { Components = { new Socket { Joint = "prop.L" }, bow, new FigureRenderer { Figure = bow, Meshes = model.Meshes, Palette = Palettes.Mix("base"), HasOutline = true } } };
    }

    private static Model Load(string name) => ModelImporter.Load(AssetFolder.PathOf($"models/{name}.glb"));
}
