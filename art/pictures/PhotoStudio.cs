using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Pictures;

/// <summary>Puts one item after the other before a camera.</summary>
internal sealed class PhotoStudio : IDisposable
{
    private const int Resolution = 1024; // drawn larger than needed, for smooth edges

    private static readonly Quaternion Leaning = Turn.ByAngles(0, 0, 40) * Turn.ByAngles(0, -60);

    private static readonly Light Lamp = new()
    {
        Direction = new(0.45f, 0.62f, 0.62f),
        Sun = new(1.5f, 1.32f, 1.1f),
        Above = new(0.5f, 0.56f, 0.74f),
        Below = new(0.44f, 0.34f, 0.32f),
        Rim = new(1.2f, 1.1f, 1),
        RimPower = 1.2f,
    };

    private readonly HeadlessGame game = new();
    private readonly DesktopWindow window;
    private readonly WorldRenderer world;
    private readonly CanvasOutput canvas;
    private readonly Wardrobe wardrobe;

    public PhotoStudio(Wardrobe wardrobe)
    {
        this.wardrobe = wardrobe;
        game.Host.Install();
        window = new(game.Host, "Pictures of items", 64, 64);
        world = new(game.Host);
        canvas = new(game.Host, world);
        window.Layers.Add(world.Draw);
    }

    public void Take(string item, string path)
    {
        var look = wardrobe.Looks[item];
        using CameraTexture picture = new(Resolution, Resolution);
        var (subject, bounds) = look.Slot switch
        {
            EquipmentSlotType.Uniform => Worn(look),
            EquipmentSlotType.Glasses => Thing("cast", look, Turn.ByAngles(10, 24), IsWornBeforeTheEyes(look) ? new(1, 1.2f, 0.3f) : Vector3.One),
            EquipmentSlotType.Bow => Thing("weapons", look, Leaning, new(1.5f, 1, 1.5f)),
            EquipmentSlotType.Axe => Thing("weapons", look, Leaning, new(1.3f, 1, 1.3f)),
            _ => Thing("weapons", look, Leaning, new(2.4f, 1, 2.4f)),
        };
        var distance = bounds.Radius * 4.2f;
        var scene = game.World.Open(new("Studio")
        {
            Components =
            {
                new Studio
                {
                    Picture = picture,
                    FieldOfView = 30,
                    Eye = bounds.Center + new Vector3(0, 0.1f * distance, distance),
                    Target = bounds.Center,
                    Light = Lamp,
                },
            },
            Children = { subject },
        });
        game.Step(3);
        using var pixels = game.Host.Canvas.Painter.CameraPixels!(picture)!.ToRasterImage(true);
        using var file = File.Create(path);
        Sticker.Of(pixels).Encode(SKEncodedImageFormat.Webp, 90).SaveTo(file);
        scene.Destroy();
        game.Step();
    }

    public void Dispose()
    {
        canvas.Dispose();
        world.Dispose();
        window.Dispose();
        game.Dispose();
    }

    private static bool IsWornBeforeTheEyes(Look look) => look.Part is "eyewear_round" or "eyewear_sport" or "eyewear_goggles" or "eyewear_patch";

    /// <param name="scale">Long things are drawn stouter than they are, or little would be left of them in a small picture.</param>
    private (SceneObject, Bounds) Thing(string folder, Look look, Quaternion turn, Vector3 scale)
    {
        var model = ModelImporter.Load(AssetFolder.PathOf($"models/{folder}/{look.Part}.glb"));
        SceneObject thing = new(look.Part)
        {
            Components = { new MeshRenderer { Meshes = model.Meshes, Palette = wardrobe.PaletteOf("base", look.Palette), HasShadow = false } },
        };
        thing.Transform.Rotation = turn;
        thing.Transform.Scale = scale;
        return (thing, BoundsOf(model, thing.Transform));
    }

    /// <summary>Clothes without anybody in them, standing as if there were.</summary>
    private (SceneObject, Bounds) Worn(Look look)
    {
        var model = ModelImporter.Load(AssetFolder.PathOf($"models/cast/{look.Part}.glb"));
        Figure figure = new() { Skeleton = model.Skeleton };
        ModelImporter.Load(AssetFolder.PathOf("models/clips.glb")).Clips["idle"].Sample(0, figure.Places);
        var palette = WithoutSkin(wardrobe.PaletteOf("base", look.Palette));
        SceneObject clothes = new(look.Part)
        {
            Components = { figure, new FigureRenderer { Meshes = model.Meshes, Palette = palette, HasShadow = false } },
        };
        clothes.Transform.Rotation = Turn.ByAngles(0, 20);
        return (clothes, new(new(-0.6f, 0, -0.4f), new(0.6f, 1.5f, 0.4f)));
    }

    private static Palette WithoutSkin(Palette palette) =>
        new([KitColors.Ink, .. Enumerable.Range(1, Palette.SlotCount - 1).Select(slot => palette[slot])]);

    private static Bounds BoundsOf(Model model, Transform place)
    {
        var points = model.Meshes.SelectMany(static mesh => mesh.Vertices).Select(vertex => place.ToWorldPoint(vertex.Position)).ToArray();
        return new(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
    }
}
