using System.Numerics;
using System.Runtime.CompilerServices;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using SkiaSharp;
using Xunit;

namespace Farshot.Desktop.Tests;

[Collection("One window at a time")]
public class WorldRendererTests
{
    [Fact]
    public void Idle_frame_allocates_nothing_on_any_quality_tier()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 90, 160);
        using WorldRenderer world = new(game.Host);
        var allocated = 0L;
        game.Loop.Draw = () =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            world.Draw(90, 160);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        };
        game.World.Open(Meadow());
        foreach (var tier in new[] { QualityTier.Low, QualityTier.Medium, QualityTier.Medium.ForSoftware(), QualityTier.High })
        {
            game.Host.Stage.Quality = tier;
            WarmUp(game);
            game.Step(10); // fills the tier's caches, and lets lists grow to their final capacity
            allocated = 0;
            game.Step(5);
            Assert.Equal(0, allocated);
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Cached_scenery_looks_the_same_as_uncached()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 90, 160);
        using WorldRenderer world = new(game.Host);
        window.Layers.Add(world.Draw);
        MeshRenderer ground = new() { Meshes = [Box], IsGround = true };
        SceneObject camera = new("Camera") { Components = { new Camera() } }, thing = new("Thing") { Components = { new MeshRenderer { Meshes = [Box] } } };
        camera.Transform.Position = new(0, 1, -4);
        game.World.Open(new("Scene") { Components = { new Surroundings() }, Children = { camera, thing, new("Ground") { Components = { ground } } } });
        foreach (var change in new Action[]
        {
            static () => { },
            () => thing.Transform.Position = new(-1, 0.5f, 0),
            () => ground.Tint = Color.Black,
            () => camera.Transform.Position = new(1, 1, -5),
        })
        {
            Draw(isCached: true, frames: 20);
            change();
            var (atOnce, later) = (Draw(isCached: true, frames: 1), Draw(isCached: true, frames: 20));
            var expected = Draw(isCached: false, frames: 1);
            Assert.Equal(expected, atOnce);
            Assert.Equal(expected, later);
        }

        byte[] Draw(bool isCached, int frames)
        {
            game.Host.Stage.Quality = QualityTier.Low with { ShadowSize = 0, CachesScenery = isCached }; // shadows are updated with the next redraw
            game.Step(frames);
            return ReadPicture(window).Bytes;
        }
    }

    [Fact]
    public void Shadow_of_a_wall_in_the_low_sun_has_a_straight_edge()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 160, 160);
        using WorldRenderer world = new(game.Host);
        window.Layers.Add(world.Draw);
        game.Host.Stage.Quality = QualityTier.Low with { ShadowSize = 256 };
        game.World.Open(new("Scene")
        {
            Components = { new Surroundings { Light = new() { Direction = Vector3.Normalize(new(0.34f, 0.2f, 0.92f)) } } },
            Children =
            {
                new("Camera") { Transform = { Position = new(0, 6, -3), Rotation = Turn.ByAngles(90, 0) }, Components = { new Camera() } },
                new("Ground") { Transform = { Position = new(-15, -1, -18), Scale = new(20, 1, 20) }, Components = { new MeshRenderer { Meshes = [Box] } } },
                new("Wall") { Transform = { Position = new(-10, 0, 0), Scale = new(20, 0.6f, 1) }, Components = { new MeshRenderer { Meshes = [Box] } } },
            },
        });
        WarmUp(game);
        game.Step(5);
        using var pixels = ReadPicture(window);
        var edges = Enumerable.Range(0, 160).Select(x => Enumerable.Range(40, 100).MaxBy(y => pixels.GetPixel(x, y + 1).Red - pixels.GetPixel(x, y).Red)).ToList();
        Assert.InRange(edges.Max() - edges.Min(), 0, 1);
    }

    [Fact]
    public void Reused_render_targets_draw_the_same_as_new_ones()
    {
        Assert.Equal(Draw(0.6f), Draw(1, 0.6f));
        Assert.Equal(Draw(1), Draw(0.6f, 1));

        static byte[] Draw(params float[] scales)
        {
            using HeadlessGame game = new();
            game.Host.Install();
            using DesktopWindow window = new(game.Host, "Test", 90, 160);
            using WorldRenderer world = new(game.Host);
            window.Layers.Add(world.Draw);
            SceneObject camera = new("Camera") { Components = { new Camera() } };
            camera.Transform.Position = new(0.9f, 0.8f, -2); // the box reaches to the edges of the picture
            game.World.Open(new("Scene") { Components = { new Surroundings() }, Children = { camera, new("Box") { Components = { new MeshRenderer { Meshes = [Box] } } } } });
            foreach (var scale in scales)
            {
                game.Host.Stage.Quality = QualityTier.Low with { Scale = scale, MinHeight = 0, ShadowSize = 0 };
                game.Step(5);
            }
            return ReadPicture(window).Bytes;
        }
    }

    [Fact]
    public void A_hundred_scene_changes_leak_no_GPU_resources()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        game.Host.Stage.Quality = QualityTier.Low;
        using DesktopWindow window = new(game.Host, "Test", 45, 80);
        using WorldRenderer world = new(game.Host);
        game.Loop.Draw = () => world.Draw(45, 80); // without waiting for the display
        for (var i = 0; i < 100; i++)
        {
            game.World.Load(Meadow);
            game.Step(2);
        }
        Assert.Equal(1, world.MeshCount);
        game.World.Load(static () => new("Nothing"));
        game.Step(310);
        Assert.Equal(0, world.MeshCount);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Textures_of_every_size_leak_no_GPU_resources()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 45, 80);
        using WorldRenderer world = new(game.Host);
        game.Loop.Draw = () => world.Draw(45, 80);
        for (var size = 8; size < 40; size++)
        {
            using CameraTexture picture = new(size, size);
            var studio = game.Open(new("Studio") { Components = { new Studio { Picture = picture } } });
            game.Step(2);
            studio.Destroy();
        }
        Assert.True(world.StudioCount > 0);
        game.Step(100);
        Assert.Equal(0, world.StudioCount);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Undisposed_camera_texture_is_freed_after_its_scene()
    {
        using HeadlessGame game = new() { Delta = 0.1 };
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 45, 80);
        using WorldRenderer world = new(game.Host);
        window.Layers.Add(world.Draw);
        WarmUp(game);
        OpenStudio(game.World);
        game.Step(3);
        Assert.True(world.StudioCount > 0);
        game.World.Load(static () => new("Nothing"));
        var isFreed = SpinWait.SpinUntil(() =>
        {
            game.Step();
            return world.StudioCount == 0;
        }, TimeSpan.FromSeconds(20)); // the collector works in the background
        Assert.True(isFreed);
        Assert.Empty(game.Errors);

        [MethodImpl(MethodImplOptions.NoInlining)] // no reference may stay on the stack
        static void OpenStudio(Engine.World world) => world.Load(static () => new("Studio")
        {
            Components = { new Studio { Picture = new(16, 16) } },
            Children = { new("Box") { Components = { new MeshRenderer { Meshes = [Box] } } } },
        });
    }

    [Fact]
    public void Studio_picture_rests_below_an_opaque_page_and_continues_at_once()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        using DesktopWindow window = new(game.Host, "Test", 45, 80);
        using WorldRenderer world = new(game.Host);
        game.Host.Stage.Quality = QualityTier.Low with { HasCalmWorld = true };
        game.Loop.Draw = () => world.Draw(45, 80);
        using CameraTexture picture = new(16, 16);
        SceneObject page = new("Page") { Active = false, Components = { Placement.Fill(), new Surface { Skin = new Night() } } };
        game.World.Open(new("Studio") { Components = { new Studio { Picture = picture } } });
        game.World.Open(new("Interface")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children = { new("Picture") { Components = { Placement.Fill(), new Image { Picture = new CameraPicture(picture) } } }, page },
        });
        Assert.Equal(3, DrawnAfter(6)); // the first frame opens the scene, the second one draws at once, then each picture takes two
        page.Active = true;
        Assert.Equal(3, DrawnAfter(4));
        page.Active = false;
        Assert.Equal(4, DrawnAfter(1));
        Assert.Empty(game.Errors);

        int DrawnAfter(int frames)
        {
            game.Step(frames);
            return picture.Version;
        }
    }

    /// <summary>World, Skia and raylib share one OpenGL context: state that one of them leaves behind shows in the others' pictures.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)] // cached pictures too, which are rendered without access to the graphics card
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void Interface_shows_a_studio_picture_above_the_world(bool isKept, bool isSoftware)
    {
        using HeadlessGame game = new();
        game.Host.Install();
        game.Host.Canvas.Painter.WorksInline = false;
        using DesktopWindow window = new(game.Host, "Test", 180, 320);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world, isSoftware);
        window.Layers.AddRange([world.Draw, canvas.Draw, static (_, height) => Raylib_cs.Raylib.DrawRectangle(0, height - 40, 40, 40, Raylib_cs.Color.Red)]);
        using CameraTexture picture = new(64, 64);
        game.World.Open(Meadow());
        game.World.Open(new("Studio")
        {
            Components = { new Studio { Picture = picture, Target = new(0.5f), Eye = new(0.5f, 0.5f, 8) } },
            Children = { new("Box") { Components = { new MeshRenderer { Meshes = [Box] } } } },
        });
        game.World.Open(new("Interface")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children =
            {
                new("Night") { Components = { Placement.At(0.5f, 1, 0, 0, 600, 600), new Surface { Skin = new Night() } } },
                new("Picture")
                {
                    Components = { Placement.At(0.5f, 1, 0, 0, 600, 600), new BitmapCache { Enabled = isKept }, new Image { Picture = new CameraPicture(picture) } },
                },
            },
        });
        game.Step(2);
        if (isKept) canvas.Renew(); // the driver may lose all its data at any time
        game.Step(isKept ? 30 : 1);

        using var pixels = ReadPicture(window);
        Assert.Equal(new SKColor(230, 41, 55), pixels.GetPixel(20, 300)); // raylib's red, opaque
        Assert.NotEqual(SKColors.Black, pixels.GetPixel(90, 50)); // the box in the middle
        Assert.Equal(SKColors.Black, pixels.GetPixel(46, 50)); // nothing around it
        Assert.Empty(game.Errors);
    }

    private static void WarmUp(HeadlessGame game)
    {
        game.Step();
        while (game.Host.Stage.IsPreparing) game.Step();
    }

    private static SKBitmap ReadPicture(DesktopWindow window)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        window.SavePicture(file);
        var pixels = SKBitmap.Decode(file);
        File.Delete(file);
        return pixels;
    }

    private sealed record Night : Skin
    {
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 0, Color.Black);
    }

    private static SceneObject Meadow()
    {
        var box = Box;
        SceneObject scene = new("Meadow")
        {
            Components = { new Surroundings { Fog = new() { Heaps = [new(new(0, -2, 9), 3, 0.5f)] } } },
            Children =
            {
                new("Camera") { Components = { new Camera() } },
                new("Box") { Components = { new MeshRenderer { Meshes = [box], HasOutline = true } } },
                new("Fighter without art") { Components = { new Figure(), new FigureRenderer { Meshes = [box] } } },
                new("Fading") { Components = { new MeshRenderer { Meshes = [box], Tint = new(1, 1, 1, 0.5f), HasOutline = true } } },
                new("Grass")
                {
                    Components = { new Scatter { Meshes = [box], Sways = true, Copies = [new(new(1, 0, 5), 30, 0.5f), new(new(-20, 0, 40), 70, 1)] } },
                },
                new("Weather") { Components = { new Weather { Kind = WeatherKind.Snow } } },
                new("Ring") { Components = { new Decal() } },
                new("Smoke") { Components = { new ParticleSystem { Rate = 100, Loops = true, Lifetime = (0.05f, 0.05f) } } },
                new("Line") { Components = { new Line { DashLength = 0.2f, Points = [Vector3.UnitZ, new(1, 1, 5), new(2, 0, 9)] } } },
                new("Trail") { Components = { new Trail() } },
            },
        };
        foreach (var child in scene.Children) child.Transform.Position = child.Name == "Camera" ? new(0, 1, -4) : Vector3.Zero;
        return scene;
    }

    private static MeshData Box
    {
        get
        {
            var corners = Enumerable.Range(0, 8).Select(static i => new Vector3(i & 1, i >> 1 & 1, i >> 2));
            return new("box", [.. corners.Select(static at => new Vertex(at, Vector3.Normalize(at - new Vector3(0.5f)), Vector4.One))],
                [0, 1, 3, 0, 3, 2, 4, 7, 5, 4, 6, 7, 0, 5, 1, 0, 4, 5, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 7, 3, 1, 5, 7]);
        }
    }
}
