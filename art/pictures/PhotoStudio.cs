using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Engine.Hosting;
using Farshot.Engine.Models;
using Farshot.Game.Core;
using Farshot.Game.Features.Chests;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Pictures;

/// <summary>Puts one item or person after the other before a camera.</summary>
internal sealed class PhotoStudio : IDisposable
{
    private const int Resolution = 1024; // drawn larger than needed, for smooth edges
    private const int MascotPixels = 640;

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
        var (subject, bounds) = look.Slot switch
        {
            EquipmentSlotType.Uniform => Worn(look),
            EquipmentSlotType.Glasses => Thing("cast", look, Turn.ByAngles(10, 24), IsWornBeforeTheEyes(look) ? new(1, 1.2f, 0.3f) : Vector3.One),
            EquipmentSlotType.Bow => Thing("weapons", look, Leaning, new(1.5f, 1, 1.5f)),
            EquipmentSlotType.Axe => Thing("weapons", look, Leaning, new(1.3f, 1, 1.3f)),
            _ => Thing("weapons", look, Leaning, new(2.4f, 1, 2.4f)),
        };
        Take(subject, bounds, path);
    }

    public void TakeChest(string name, string path)
    {
        var chest = ChestFigure.Build(name, ModelImporter.Load(AssetFolder.PathOf($"models/chests/{name}.glb")), wardrobe);
        chest.Transform.Rotation = Turn.ByAngles(0, 16);
        Take(chest, new(new(-0.7f, 0, -0.5f), new(0.7f, 1, 0.5f)), path);
    }

    /// <summary>The head of a team's mascot, from a model that is only made for its picture.</summary>
    public void TakeMascot(string file, string path)
    {
        var model = ModelImporter.Load(Path.GetFullPath(file));
        SceneObject head = new("Mascot")
        {
            Components = { new MeshRenderer
            {
                Meshes = model.Meshes,
                Palette = wardrobe.PaletteOf("base", $"mascot_{Path.GetFileNameWithoutExtension(file).Split('_')[0]}"),
                HasShadow = false,
            } },
        };
        head.Transform.Rotation = Turn.ByAngles(-5, 26);
        Take(head, BoundsOf(model, head.Transform), path, MascotPixels);
    }

    private void Take(SceneObject subject, Bounds bounds, string path, int pixels = 512)
    {
        var distance = bounds.Radius * 4.2f;
        using var photo = Photograph(subject, bounds.Center + new Vector3(0, 0.1f * distance, distance), bounds.Center, 30, Lamp);
        using var file = File.Create(path);
        Sticker.Of(photo, pixels).Encode(SKEncodedImageFormat.Webp, 90).SaveTo(file);
    }

    public void TakePose(Pose pose, string path)
    {
        var clips = Load("clips").Clips;
        var outfit = wardrobe.Dress(pose.Body, pose.Wears, isDetailed: true);
        Model[] parts = [.. outfit.Parts.Select(static part => ModelImporter.Load(AssetFolder.PathOf(part)))];
        var skeleton = parts[0].Skeleton!;
        Figure figure = new() { Skeleton = skeleton };
        clips[pose.Movement].Sample(clips[pose.Movement].Seconds * pose.Moment, figure.Places);
        Feel(clips[$"face_{pose.Face}"]);
        SceneObject person = new(pose.Name)
        {
            Components =
            {
                figure,
                new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Meshes)], Palette = outfit.Palette, HasOutline = true },
            },
        };
        if (outfit.Weapon is { } weapon) person.Children.Add(Held(ModelImporter.Load(AssetFolder.PathOf(weapon)), outfit));
        person.Transform.Rotation = Turn.ByAngles(0, pose.Turn);
        const float Distance = 6;
        var angle = 2 * MathF.Atan((pose.High - pose.Low) / 2 / Distance) * 180 / MathF.PI;
        using var photo = Photograph(person, pose.Middle + new Vector3(0, 0, Distance), pose.Middle, angle, Lamp);
        using var file = File.Create(path);
        Sticker.Of(photo, pose.Pixels).Encode(SKEncodedImageFormat.Webp, 90).SaveTo(file);

        void Feel(Clip face)
        {
            Place[] places = [.. skeleton.Rest];
            face.Sample(0, places);
            var moves = new bool[places.Length];
            for (var joint = 0; joint < places.Length; joint++)
            {
                moves[joint] = skeleton.Names[joint] == "face" || skeleton.Parents[joint] is >= 0 and var above && moves[above];
                if (moves[joint]) figure.Places[joint] = places[joint];
            }
        }
    }

    /// <summary>A bow is drawn.</summary>
    private static SceneObject Held(Model weapon, Outfit outfit)
    {
        SceneObject held = new("Weapon") { Components = { new Socket { Joint = outfit.WeaponJoint } } };
        if (weapon.Skeleton is not { } skeleton)
        {
            held.Components.Add(new MeshRenderer { Meshes = weapon.Meshes, Palette = outfit.Palette, HasOutline = true });
            return held;
        }
        Figure bow = new() { Skeleton = skeleton };
        bow.Places[skeleton.Require("nock")].Position.Z -= 0.42f;
        held.Components.Add(bow);
        held.Components.Add(new FigureRenderer { Meshes = weapon.Meshes, Palette = outfit.Palette, HasOutline = true });
        return held;
    }

    /// <summary>All portraits on one sheet, in the order of their table.</summary>
    public void TakePortraits(IReadOnlyList<PortraitPlan> plans, string path)
    {
        var clips = Load("clips").Clips;
        PortraitSheet sheet = new(plans.Count);
        foreach (var (number, plan) in plans.Index())
        {
            var outfit = wardrobe.Dress(plan.Id, plan.Wears, isDetailed: true);
            Model[] parts = [.. outfit.Parts.Select(static part => ModelImporter.Load(AssetFolder.PathOf(part)))];
            StateLayer body = new("Body") { States = [new("Stand", clips["idle"])] };
            StateLayer face = new("Face") { States = [new("Feel", clips[$"face_{plan.Face}"])], Mask = ["face"] };
            SceneObject person = new(plan.Id)
            {
                Components =
                {
                    new Figure { Skeleton = parts[0].Skeleton },
                    new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Meshes)], Palette = outfit.Palette, HasOutline = true },
                    new Animator { Machine = new(body, face) },
                },
            };
            person.Transform.Rotation = Turn.ByAngles(0, (number * 2 % 5 - 2) * 9); // neighbours in the sheet face different directions
            using var photo = Photograph(person, new(0.2f, 1.47f, 2.2f), new(0, 1.475f, 0), 20.5f, Lamp);
            sheet.Add(photo, plan.Ground);
        }
        sheet.Save(path);
    }

    public void Dispose()
    {
        canvas.Dispose();
        world.Dispose();
        window.Dispose();
        game.Dispose();
    }

    private SKImage Photograph(SceneObject subject, Vector3 eye, Vector3 target, float fieldOfView, Light light)
    {
        using CameraTexture picture = new(Resolution, Resolution);
        var scene = game.World.Open(new("Studio")
        {
            Components = { new Studio { Picture = picture, FieldOfView = fieldOfView, Eye = eye, Target = target, Light = light } },
            Children = { subject },
        });
        game.Step(3);
        using var pixels = SKBitmap.FromImage(game.Host.Canvas.Painter.CameraPixels!(picture)!);
        canvas.Renew(); // or the next picture, whose texture may get the same name, would show this one
        scene.Destroy();
        game.Step();
        return SKImage.FromBitmap(pixels);
    }

    private static Model Load(string model) => ModelImporter.Load(AssetFolder.PathOf($"models/{model}.glb"));

    private static bool IsWornBeforeTheEyes(Look look) => look.Part is "eyewear_round" or "eyewear_sport" or "eyewear_goggles" or "eyewear_patch";

    /// <param name="scale">Long things are drawn stouter than they are, or little would be left of them in a small picture.</param>
    private (SceneObject, Bounds) Thing(string folder, Look look, Quaternion turn, Vector3 scale)
    {
        var model = Load($"{folder}/{look.Part}");
        SceneObject thing = new(look.Part)
        {
            Components = { new MeshRenderer { Meshes = model.Meshes, Palette = wardrobe.PaletteOf("base", look.Palette), HasShadow = false } },
        };
        thing.Transform.Rotation = turn;
        thing.Transform.Scale = scale;
        return (thing, BoundsOf(model, thing.Transform));
    }

    /// <summary>A piece of clothing without a body, in the shape in which it is worn.</summary>
    private (SceneObject, Bounds) Worn(Look look)
    {
        var model = Load($"cast/{look.Part}");
        Figure figure = new() { Skeleton = model.Skeleton };
        Load("clips").Clips["idle"].Sample(0, figure.Places);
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
