using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>Studio pictures inside the interface: a whole fighter, a face, an item.</summary>
internal static class StudioSheet
{
    public static SceneObject Build()
    {
        SceneObject axe = new("Axe")
        {
            Components = { new MeshRenderer
            {
                Meshes = ModelImporter.Load(AssetFolder.PathOf("models/weapons/axe_bearded.glb")).Meshes,
                Palette = Cast.Wardrobe.PaletteOf("base"),
                HasOutline = true,
            } },
        };
        SceneObject scene = new("Scene")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children = { new("Sheet") { Components = { Placement.Fill(), new VerticalGroup { Spacing = 40, Alignment = new(0.5f, 0.5f) } } } },
        };
        Show(scene, 900, 900, Cast.Fighter("robin", "bow_idle", true, "RegularUniformUncommon", "WoodenBowUncommon"), new(0.7f, 1.3f, 4.2f), new(0, 0.95f, 0));
        Show(scene, 380, 380, Cast.Fighter("samira", "idle", true, "ValkyrieUniform", "ValkyrieCrown"), new(0.35f, 1.6f, 1.9f), new(0, 1.48f, 0));
        Show(scene, 380, 380, axe, new(0.6f, 0.3f, 2.4f), new(0, 0.1f, 0));
        return scene;
    }

    private static void Show(SceneObject scene, int width, int height, SceneObject subject, Vector3 eye, Vector3 target)
    {
        CameraTexture picture = new(width, height);
        scene.Children[0].Children.Add(new("Panel")
        {
            Components = { Placement.Sized(width, height), new Surface { Skin = new PanelSkin() } },
            Children =
            {
                new("Picture") { Components = { Placement.Fill(), new Image { Picture = new CameraPicture(picture) } } },
            },
        });
        scene.Children.Add(new("Studio") { Components = { new Studio { Picture = picture, Eye = eye, Target = target } }, Children = { subject } });
    }
}
