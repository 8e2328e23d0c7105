using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Loaded model of a dressed fighter, for pictures of the face in the UI.</summary>
public sealed class FighterFace(IReadOnlyList<MeshData> meshes, Palette palette, Skeleton skeleton, IReadOnlyDictionary<string, Clip> clips)
{
    /// <summary>Field of view in degrees for a photograph of the face. Larger ones include the shoulders.</summary>
    public const float FaceAlone = 17;

    private const int PhotoPixels = 256;
    private const int FramesToPose = 2; // not more: frames are slow after the start, and the portrait lacks the clothes until then

    /// <summary>Renders a still picture of a fighter in these clothes. The caller disposes it.</summary>
    public static async Task<CameraTexture> Photograph(World world, AssetCache assets, Outfit outfit, float fieldOfView)
    {
        using AssetClaims claims = new(assets);
        var face = await Load(claims, outfit);
        CameraTexture photo = new(PhotoPixels, PhotoPixels) { IsExact = true };
        var studio = face.Film(photo, "lobby_idle", isBowed: false);
        var camera = studio.Require<Studio>();
        (camera.FieldOfView, camera.IsStill, camera.IsWaiting) = (fieldOfView, true, true);
        world.Persistent.Children.Add(studio);
        for (var frame = 0; frame < FramesToPose; frame++) await Wait.NextFrame();
        camera.IsWaiting = false;
        camera.Retake();
        await Wait.NextFrame();
        studio.Destroy();
        return photo;
    }

    /// <summary>The fighter's present clothes and colours.</summary>
    public static Outfit ClothesOf(Character fighter, Wardrobe wardrobe)
    {
        var looks = fighter.Components.RenderingComponents;
        string[] worn = [.. fighter.GetAttributes<EquipmentsTag, EquipmentAttribute>().Where(static item => item is not WeaponAttribute)
            .Select(static item => item.Value)];
        return wardrobe.Dress(looks?.Body ?? "robin", worn, isDetailed: true, looks?.ItemsToRecolor ?? []);
    }

    /// <summary>Loads the models with these claims, which the caller disposes.</summary>
    public static async Task<FighterFace> Load(AssetClaims claims, Outfit outfit)
    {
        var movements = claims.Load<Model>("models/clips.glb");
        var parts = await Task.WhenAll(outfit.Parts.Select(part => claims.Load<Model>(part)));
        return new([.. parts.SelectMany(static part => part.Value.Meshes)], outfit.Palette, parts[0].Value.Skeleton!, (await movements).Value.Clips);
    }

    /// <summary>Builds a separate scene in which a camera renders the fighter's face into a picture.</summary>
    /// <param name="isBowed">The head hangs down, so the camera looks up.</param>
    /// <param name="feeling">Facial expression from the first frame on, such as "laughter"; null for that of the movement.</param>
    public SceneObject Film(CameraTexture picture, string movement, bool isBowed, string? feeling = null) => new("Face")
    {
        Components =
        {
            isBowed ? new Studio { Picture = picture, Eye = new(0.3f, 0.95f, 2.1f), Target = new(0, 1.38f, 0.1f), FieldOfView = 20 }
                : new Studio { Picture = picture, Eye = new(0.3f, 1.46f, 2.1f), Target = new(0, 1.47f, 0), FieldOfView = 19 },
        },
        Children =
        {
            new("Fighter")
            {
                Components =
                {
                    new Figure { Skeleton = skeleton },
                    new FigureRenderer { Meshes = meshes, Palette = palette, HasOutline = true },
                    new Animator { Machine = new([.. LayersOf(movement, feeling)]) },
                },
            },
        },
    };

    private IEnumerable<StateLayer> LayersOf(string movement, string? feeling)
    {
        yield return new("Body") { States = [new(movement, clips[movement])] };
        if (feeling is not null) yield return new("Face") { States = [new(feeling, clips[$"face_{feeling}"])], Mask = [FighterMoves.FaceJoint] };
    }
}
