using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using SkiaSharp;
using Xunit;

namespace Farshot.Engine.Tests;

/// <summary>Tests of the canvas that draws only what has changed: the picture must always equal one that is drawn as a whole.</summary>
public sealed class CanvasUpdateTests : IDisposable
{
    private const int Width = 270, Height = 480;
    private const int Rounded = 40; // pixels on the edge of a slanted clip, which depend on the part that is drawn

    private readonly HeadlessGame game = new();
    private readonly SceneObject screen = new("Screen") { Components = { Placement.Fill(), new CanvasLayer() } };
    private readonly CanvasRaster raster;
    private readonly SKBitmap whole = new(new SKImageInfo(Width, Height, SKColorType.Bgra8888));

    public CanvasUpdateTests()
    {
        game.Host.Install();
        game.World.Open(screen);
        game.Host.Canvas.Resize(Width, Height);
        raster = new(game.Host.Canvas, Width, Height);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
        raster.Dispose();
        whole.Dispose();
    }

    [Fact]
    public void Partial_redraws_match_a_full_redraw_after_random_changes()
    {
        for (var seed = 0; seed < 12; seed++)
        {
            Random random = new(seed);
            List<SceneObject> objects = [screen];
            Update();
            for (var change = 0; change < 30; change++)
            {
                var name = Change(random, objects);
                Update();
                var stale = CountDifferent();
                Assert.True(stale <= Rounded, $"Seed {seed}, change {change} ({name}): {stale} pixels are stale.");
            }
            foreach (var child in screen.Children.ToArray()) child.Destroy();
            game.Step();
        }
    }

    [Fact]
    public void Unchanged_graphics_are_not_redrawn_and_opaque_pages_hide_those_below()
    {
        var (below, above) = (AddCounter(), AddCounter());
        Update();
        Update();
        Assert.Equal((1, 1), (below.Drawn, above.Drawn));
        Assert.False(game.Host.Canvas.IsOpaque);

        SceneObject page = new("Page") { Components = { Placement.Fill(), new Surface { Skin = new PageSkin() } } };
        screen.Children.Add(page);
        above.Object.MoveTo(page);
        game.Step();
        Assert.True(game.Host.Canvas.IsOpaque);
        Update();
        Assert.Equal((1, 2), (below.Drawn, above.Drawn));

        page.Add(new Group { Alpha = 0.9f });
        game.Step();
        Assert.False(game.Host.Canvas.IsOpaque);

        Counter AddCounter()
        {
            Counter counter = new();
            screen.Children.Add(new("Counter") { Components = { Placement.Sized(100, 100), counter } });
            return counter;
        }
    }

    /// <summary>The program may stand still while other threads draw, as in a paused virtual machine.</summary>
    [Fact]
    public void Slow_drawing_is_not_interrupted()
    {
        game.Loop.Tasks.MostBlockedMilliseconds = 1;
        Surface surface = new() { Skin = new SlowSkin() };
        screen.Children.Add(new("Fog") { Components = { Placement.Fill(), surface } });
        for (var frame = 1; frame <= 40; frame++)
        {
            surface.Alpha = 1f / frame;
            game.Step();
            game.Loop.Enter(() => raster.Update());
        }
    }

    /// <summary>A worker begins to paint the background while its page fades in.</summary>
    [Fact]
    public void Background_that_takes_long_to_paint_is_not_disabled()
    {
        var painter = game.Host.Canvas.Painter;
        (painter.WorksInline, painter.IsSoftware) = (false, true);
        game.Loop.Tasks.MostBlockedMilliseconds = 1;
        Surface surface = new() { Skin = new ScenerySkin() };
        screen.Children.Add(new("Scenery") { Components = { Placement.Fill(), surface } });
        foreach (var alpha in new[] { 0.3f, 1 })
        {
            surface.Alpha = alpha;
            game.Step();
            game.Loop.Enter(() => raster.Update());
        }
        Assert.True(surface.Enabled);
    }

    private string Change(Random random, List<SceneObject> objects)
    {
        objects.RemoveAll(static known => known.IsDestroyed);
        var some = objects[random.Next(objects.Count)];
        if (objects.Count < 8 || some == screen)
        {
            SceneObject added = new("Object") { Components = { Placement.At(0.5f, 0.5f, random.Next(-500, 500), random.Next(-900, 900), random.Next(20, 900), random.Next(20, 600)) } };
            Color color = new(random.NextSingle(), random.NextSingle(), random.NextSingle(), random.Next(2) == 0 ? 1 : 0.5f);
            added.Add<Graphic>(random.Next(3) == 0 ? new Label { Text = "A text that is longer than its box", Color = color, Style = new(80) { Outline = 5 } }
                : new Surface { Skin = new BoxSkin(), Color = color });
            some.Children.Add(added);
            objects.Add(added);
            return "added";
        }
        var (place, graphic) = (some.Transform.Placement!, some.Require<Graphic>());
        switch (random.Next(12))
        {
            case 0: place.Position += new System.Numerics.Vector2(random.Next(-200, 200), random.Next(-200, 200)); return "moved";
            case 1: place.SizeDelta = new(random.Next(20, 900), random.Next(20, 600)); return "resized";
            case 2: graphic.Alpha = random.NextSingle(); return "faded";
            case 3: some.GetOrAdd<Group>().Alpha = random.NextSingle(); return "faded with its children";
            case 4: some.SiblingIndex = random.Next(8); return "in another order";
            case 5: some.Active = !some.Active; return "switched";
            case 6: some.Destroy(); return "destroyed";
            case 7: some.GetOrAdd<Mask>().Radius = random.Next(100); return "clips";
            case 8: some.Transform.Scale = new(0.5f + random.NextSingle()); return "scaled";
            case 9: some.Transform.Rotation = Turn.ByAngles(0, 0, random.Next(360)); return "turned";
            case 10: graphic.FillAmount = random.NextSingle(); return "filled";
            default:
                if (graphic is Label label) label.Text = $"{random.Next()}";
                else some.MoveTo(objects[0]);
                return "told otherwise";
        }
    }

    private void Update()
    {
        game.Step();
        raster.Update();
    }

    /// <summary>Number of pixels that differ visibly from those of a whole picture.</summary>
    private int CountDifferent()
    {
        using SKCanvas target = new(whole);
        target.Clear();
        game.Host.Canvas.Draw(target);
        using SKBitmap kept = new();
        kept.InstallPixels(whole.Info, raster.AddressOf(0, 0));
        var (a, b) = (kept.Pixels, whole.Pixels);
        var count = 0;
        for (var i = 0; i < a.Length; i++)
            if (Math.Abs(a[i].Alpha - b[i].Alpha) + Math.Abs(a[i].Red - b[i].Red) > 32) count++;
        return count;
    }

    private sealed class Counter : Graphic
    {
        public int Drawn { get; private set; }

        protected internal override void Draw(Painter painter, float width, float height) => Drawn++;
    }

    private sealed record BoxSkin : Skin
    {
        public override bool IsUncached => true;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(0, 10, width, height, 20, 30, Color.Black);
            painter.Box(0, 0, width, height, 20, Color.White, Color.Parse("#2f7fd8"));
        }
    }

    /// <summary>Needs much time at its ends only, so that some threads are slower than others.</summary>
    private sealed record SlowSkin : Skin
    {
        public override bool IsUncached => true;

        public override void Draw(Painter painter, float width, float height)
        {
            for (var layer = 0; layer < 200; layer++) painter.Shadow(0, layer % 2 * 0.95f * height, width, 0.05f * height, 20, 10, Color.Black);
        }
    }

    private sealed record ScenerySkin : Skin
    {
        public override bool IsUncached => true;
        public override bool IsScenery => true;

        public override void Draw(Painter painter, float width, float height)
        {
            for (var layer = 0; layer < 6000; layer++) painter.Shadow(0, 0, width, height, 20, 10, Color.White);
        }
    }

    private sealed record PageSkin : Skin
    {
        public override bool IsUncached => true;
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 0, Color.Black);
    }
}
