using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Items;

namespace Farshot.Gallery;

/// <summary>Fighters that stand still in a pose of an animation clip.</summary>
internal static class Cast
{
    public static readonly Wardrobe Wardrobe = new();

    private static readonly Dictionary<string, Model> Models = [];

    public static Model Clips => Load("models/clips.glb");

    public static SceneObject Fighter(string body, string clip, bool isNear, params string[] items) => Fighter(Wardrobe.Dress(body, items, isNear), clip, 0.1f);

    /// <param name="part">Position in the clip, from 0 to 1.</param>
    public static SceneObject Fighter(Outfit outfit, string clip, float part)
    {
        Model[] parts = [.. outfit.Parts.Select(Load)];
        Figure figure = new() { Skeleton = parts[0].Skeleton };
        var movement = Clips.Clips[clip];
        movement.Sample(movement.Seconds * part, figure.Places);
        SceneObject fighter = new(clip)
        {
            Components = { figure, new FigureRenderer
            {
                Meshes = [.. parts.SelectMany(static model => model.Meshes)],
                Palette = outfit.Palette,
                HasOutline = true,
            } },
        };
        if (outfit.Weapon is { } weapon) fighter.Children.Add(Weapon(Load(weapon), outfit, clip == "bow_hold" ? 0.42f : 0));
        return fighter;
    }

    public static Model Load(string file) => Models.TryGetValue(file, out var known) ? known : Models[file] = ModelImporter.Load(AssetFolder.PathOf(file));

    private static SceneObject Weapon(Model model, Outfit outfit, float draw)
    {
        SceneObject weapon = new("Weapon") { Components = { new Socket { Joint = outfit.WeaponJoint } } };
        if (model.Skeleton is not { } skeleton)
        {
            weapon.Components.Add(new MeshRenderer { Meshes = model.Meshes, Palette = outfit.Palette, HasOutline = true });
            return weapon;
        }
        Figure bow = new() { Skeleton = skeleton };
        bow.Places[skeleton.Require("nock")].Position.Z -= draw;
        weapon.Components.Add(bow);
        weapon.Components.Add(new FigureRenderer { Meshes = model.Meshes, Palette = outfit.Palette, HasOutline = true });
        return weapon;
    }
}
