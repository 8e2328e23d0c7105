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

/// <summary>A fighter with what he wears, loaded and ready to show his face on the screen.</summary>
public sealed class FighterFace(IReadOnlyList<MeshData> meshes, Palette palette, Skeleton skeleton, IReadOnlyDictionary<string, Clip> clips)
{
    private const int PhotoPixels = 256;
    private const int FramesToPose = 2; // more would be seen: after the start each takes long, and until then he is without his clothes

    /// <summary>Photographs somebody in these clothes, once he has taken his pose. The picture is the caller's to dispose.</summary>
    public static async Task<CameraTexture> Photograph(World world, AssetCache assets, Outfit outfit, float fieldOfView)
    {
        using AssetClaims claims = new(assets);
        var face = await Load(claims, outfit);
        CameraTexture photo = new(PhotoPixels, PhotoPixels) { IsExact = true };
        var studio = face.Film(photo, "lobby_idle", isBowed: false);
        var camera = studio.Require<Studio>();
        (camera.FieldOfView, camera.IsStill) = (fieldOfView, true);
        world.Persistent.Children.Add(studio);
        for (var frame = 0; frame < FramesToPose; frame++) await Wait.NextFrame();
        camera.Retake();
        await Wait.NextFrame();
        studio.Destroy();
        return photo;
    }

    /// <summary>What a fighter wears now, in his colours.</summary>
    public static Outfit ClothesOf(Character fighter, Wardrobe wardrobe)
    {
        var looks = fighter.Components.RenderingComponents;
        string[] worn = [.. fighter.GetAttributes<EquipmentsTag, EquipmentAttribute>().Where(static item => item is not WeaponAttribute)
            .Select(static item => item.Value)];
        return wardrobe.Dress(looks?.Body ?? "robin", worn, isNear: true, looks?.Taken ?? []);
    }

    /// <summary>The claims hold the models; they are the caller's to give back.</summary>

    public static async Task<FighterFace> Load(AssetClaims claims, Outfit outfit)
    {
        var movements = claims.Load<Model>("models/clips.glb");
        var parts = await Task.WhenAll(outfit.Parts.Select(part => claims.Load<Model>(part)));
        return new([.. parts.SelectMany(static part => part.Value.Meshes)], outfit.Palette, parts[0].Value.Skeleton!, (await movements).Value.Clips);
    }

    /// <summary>The fighter in a place of his own, where a camera films his face into a picture.</summary>
    /// <param name="isBowed">He hangs his head: the camera looks up to him.</param>
    /// <param name="feeling">What his face shows from the first moment on, "laughter" for instance; otherwise the face of the movement.</param>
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
