using System.Numerics;
using Farshot.Engine.Canvas;
using SkiaSharp;
using Xunit;

namespace Farshot.Engine.Tests;

public sealed class CanvasTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SceneObject screen = new("Screen") { Components = { Placement.Fill(), new CanvasLayer() } };

    public CanvasTests()
    {
        game.Host.Install();
        game.World.Open(screen);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Theory] // the canvas is never smaller than 1080 x 1920 units, and objects anchored to an edge stay there
    [InlineData(1080, 1920, 1080, 1920)]
    [InlineData(540, 960, 1080, 1920)]
    [InlineData(900, 2000, 1080, 2400)]
    [InlineData(1600, 960, 3200, 1920)]
    public void Screen_fits_every_window_size(int pixelWidth, int pixelHeight, float width, float height)
    {
        var corner = Add(screen, Placement.At(1, 1, -20, -30, 100, 50));
        game.Host.Canvas.Resize(pixelWidth, pixelHeight);

        Assert.Equal(new Vector3(width - 20, height - 30, 0), corner.Transform.WorldPosition);
        Assert.Equal(new Vector2(pixelWidth, 0), game.Host.Canvas.ToPixels(new(width, height)));
    }

    [Fact]
    public void Placement_is_current_whenever_it_is_read()
    {
        var panel = Add(screen, Placement.At(0, 0, 100, 200, 400, 400));
        var icon = Add(panel, Placement.Sized(50, 50)); // in the middle of the panel
        Assert.Equal(new Vector3(300, 400, 0), icon.Transform.WorldPosition);

        panel.Transform.Placement!.SizeDelta = new(600, 400);
        Assert.Equal(new Vector3(400, 400, 0), icon.Transform.WorldPosition);

        icon.Transform.WorldPosition = new(110, 210, 0);
        Assert.Equal(new Vector2(-290, -190), icon.Transform.Placement!.Position);

        icon.MoveTo(screen);
        Assert.Equal(new Vector3(110, 210, 0), icon.Transform.WorldPosition);

        panel.Transform.Scale = new(2);
        var corners = new Vector3[4];
        panel.Transform.Placement!.WorldCorners(corners);
        Assert.Equal([new(100, 200, 0), new(100, 1000, 0), new(1300, 1000, 0), new(1300, 200, 0)], corners);
    }

    [Fact]
    public void Column_grows_with_its_rows_and_skips_hidden_ones()
    {
        var list = Add(screen, new() { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height });
        list.Add(new VerticalGroup { Spacing = 10, Padding = new(20), FillsAcross = true });
        SceneObject[] rows = [.. Enumerable.Range(0, 3).Select(_ => Add(list, Placement.Sized(100, 100)))];
        Assert.Equal(new Vector2(1080, 360), list.Transform.Placement!.Size);
        Assert.Equal(new Vector2(1040, 100), rows[2].Transform.Placement!.Size);
        Assert.Equal(1920 - 20 - 220 - 50, rows[2].Transform.WorldPosition.Y);

        rows[0].Active = false;
        Assert.Equal(250, list.Transform.Placement!.Size.Y);
        Assert.Equal(1920 - 20 - 110 - 50, rows[2].Transform.WorldPosition.Y);

        rows[1].Destroy();
        Assert.Equal(140, list.Transform.Placement!.Size.Y);
    }

    [Fact]
    public void Spare_room_in_a_row_is_divided_by_share()
    {
        var row = Add(screen, Placement.Sized(500, 100));
        row.Add(new HorizontalGroup { Spacing = 10 });
        Add(row, Placement.Sized(90, 50));
        var wide = Add(row, new() { SizeDelta = new(100, 50), Share = 3 });
        var narrow = Add(row, new() { SizeDelta = new(100, 50), Share = 1 });
        Assert.Equal((242.5f, 147.5f), (wide.Transform.Placement!.Size.X, narrow.Transform.Placement!.Size.X));
    }

    /// <summary>The cells in reading order.</summary>
    [Theory]
    [InlineData(3, "012 3")]
    [InlineData(0, "01 23")] // as many as fit
    public void Grid_is_filled_from_the_top_left(int columns, string expected)
    {
        var grid = Add(screen, Placement.Sized(290, 300));
        grid.Add(new GridGroup { Columns = columns, Alignment = new(0, 1) });
        SceneObject[] cells = [.. Enumerable.Range(0, 4).Select(_ => Add(grid, new()))];
        var lines = expected.Split(' ');
        for (var i = 0; i < cells.Length; i++)
        {
            var row = Array.FindIndex(lines, line => line.Contains($"{i}"));
            Assert.Equal(new(100 * lines[row].IndexOf($"{i}", StringComparison.Ordinal) + 50, -100 * row - 50), cells[i].Transform.Placement!.Position);
        }
    }

    [Theory]
    [InlineData(4, 100, 53.333f)]
    [InlineData(2, 100, 100)] // the upper limit
    [InlineData(2, 0, 560)] // none
    public void Grid_can_spread_its_cells_over_the_width(int count, float most, float spacing)
    {
        var grid = Add(screen, Placement.Sized(1000, 300));
        grid.Add(new GridGroup { CellSize = new(200), Columns = 4, Padding = new(20, 0), FlexibleSpacing = (10, most) });
        SceneObject[] cells = [.. Enumerable.Range(0, count).Select(_ => Add(grid, new()))];
        Assert.Equal(200 + spacing, cells[1].Transform.Placement!.Position.X - cells[0].Transform.Placement!.Position.X, 0.01f);
    }

    [Fact]
    public void Grid_can_centre_an_incomplete_last_line()
    {
        var grid = Add(screen, Placement.Sized(300, 300));
        grid.Add(new GridGroup { Columns = 3, Alignment = new(0.5f, 1), AlignsLastLine = true });
        SceneObject[] cells = [.. Enumerable.Range(0, 7).Select(_ => Add(grid, new()))];
        Assert.Equal([50, 150, 250, 50, 150, 250, 150], cells.Select(static cell => cell.Transform.Placement!.Position.X));
        cells[6].Destroy();
        Assert.Equal([50, 150, 250, 50, 150, 250], cells[..6].Select(static cell => cell.Transform.Placement!.Position.X));
    }

    [Fact]
    public void Hit_test_finds_the_topmost_object()
    {
        var back = Touchable(screen, "back");
        var front = Touchable(screen, "front");
        var child = Touchable(back, "child");
        Assert.Equal("front child back", Hits());

        front.Add(new Group { BlocksHits = false });
        Assert.Equal("child back", Hits());

        child.Add(new CanvasLayer { Order = 5 }); // a layer above everything else
        front.Get<Group>()!.BlocksHits = true;
        Assert.Equal("child front back", Hits());

        child.Transform.Placement!.Position = new(80, 0); // its left edge still lies under the point
        back.Add(new Mask());
        front.Active = false;
        Assert.Equal("child back", Hits());
        child.Transform.Rotation = Turn.ByAngles(0, 90); // seen from the side
        Assert.Equal("back", Hits());

        string Hits()
        {
            List<SceneObject> hits = [];
            game.Host.Canvas.HitTest(new(540, 960), hits);
            return string.Join(" ", hits.Select(static hit => hit.Name));
        }
    }

    [Fact]
    public void Layout_only_updates_what_depends_on_a_change()
    {
        CountingGroup[] groups = [new(), new(), new()]; // a column that fits its content, and two rows in it
        var column = Add(screen, new() { Fit = Fit.Height });
        column.Add(groups[0]);
        SceneObject[] rows = [Add(column, Placement.Sized(100, 100)), Add(column, new() { Fit = Fit.Both })];
        for (var i = 0; i < 2; i++) rows[i].Add(groups[i + 1]);
        SceneObject[] cells = [Add(rows[0], Placement.Sized(10, 10)), Add(rows[1], Placement.Sized(10, 10))];
        Assert.Equal("1 1 1", Passes());

        cells[0].Transform.Placement!.Position = new(5, 5);
        cells[0].Transform.Scale = new(2);
        Assert.Equal("0 0 0", Passes());
        cells[0].Transform.Placement!.SizeDelta = new(20); // its row keeps its own size
        Assert.Equal("0 1 0", Passes());
        cells[1].Transform.Placement!.SizeDelta = new(20); // here the row grows, and the column with it
        Assert.Equal("1 0 1", Passes());

        string Passes()
        {
            game.Host.Canvas.Arrange();
            var passes = string.Join(" ", groups.Select(static group => group.Passes));
            foreach (var group in groups) group.Passes = 0;
            return passes;
        }
    }

    [Fact]
    public void Filling_masks_and_groups_clip_and_fade_graphics()
    {
        var holder = Add(screen, Placement.At(0, 0, 0, 0, 100, 100));
        var plate = Add(holder, Placement.Sized(200, 200)); // 50 units beyond the holder on every side
        var surface = plate.Add(new Surface { Skin = new PlainSkin() });
        Assert.Equal("### ###", Seen());

        surface.FillFrom = FillFrom.Left;
        surface.FillAmount = 0.5f;
        Assert.Equal("#.. #..", Seen());

        surface.FillFrom = FillFrom.Around; // clockwise from the top: a quarter is the upper right
        surface.FillAmount = 0.25f;
        Assert.Equal(".## ...", Seen());

        surface.FillAmount = 1;
        var mask = holder.Add(new Mask());
        Assert.Equal("##. ##.", Seen());

        mask.Destroy();
        game.Step();
        screen.Add(new Group { Alpha = 0.5f });
        Assert.Equal("+++ +++", Seen());

        string Seen()
        {
            using var picture = Draw();
            return $"{Row(70)} {Row(30)}";

            string Row(int y) => string.Concat(At(20, y), At(60, y), At(120, y));
            char At(int x, int y) => picture.GetPixel(x, 1919 - y).Alpha switch { 0 => '.', < 200 => '+', _ => '#' };
        }
    }

    [Fact]
    public void Graphic_that_throws_is_disabled_and_the_others_are_drawn()
    {
        var broken = Add(screen, Placement.At(0, 0, 0, 0, 100, 100)).Add(new Surface { Skin = new BrokenSkin() });
        Add(screen, Placement.At(0, 0, 100, 0, 100, 100)).Add(new Surface { Skin = new PlainSkin() });
        SKColor seen = default;
        game.Loop.Draw = () =>
        {
            using var picture = Draw();
            seen = picture.GetPixel(150, 1870);
        };
        game.Step(2);
        Assert.Equal(SKColors.White, seen);
        Assert.False(broken.Enabled);
        Assert.Contains("Surface", Assert.Single(game.Errors));
        game.Errors.Clear();
    }

    [Fact]
    public void Bitmap_cache_looks_like_the_object_and_follows_its_changes()
    {
        var holder = Add(screen, Placement.At(0.5f, 0.5f, 0.4f, 0.4f, 301, 101)); // between two pixels
        holder.Add(new Surface { Skin = new PlainSkin() });
        var label = Add(holder, Placement.Fill()).Add(new Label { Text = "one", Color = Color.Black });
        holder.Transform.Position += new System.Numerics.Vector3(0.1f, 0.1f, 0);
        using var live = Draw();
        holder.Add(new BitmapCache());
        for (var i = 0; i < 5; i++) Draw().Dispose();
        using var kept = Draw();
        Assert.InRange(Difference(live, kept), 0, 0.5);

        label.Text = "another";
        using var changed = Draw();
        Assert.True(Difference(kept, changed) > 1);
    }

    [Fact]
    public void Bitmap_cache_skips_content_that_changes_every_second()
    {
        var holder = Add(screen, Placement.At(0.5f, 0.5f, 0, 0, 300, 100));
        holder.Add(new BitmapCache());
        var clock = holder.Add(new DrawnOften());
        for (var second = 0; second < 5; second++) DrawnIn(60);
        Assert.Equal(60, DrawnIn(60));

        Assert.InRange(DrawnIn(1000), 60, 400);

        int DrawnIn(int frames)
        {
            clock.Alpha = clock.Alpha == 1 ? 0.5f : 1;
            clock.Drawn = 0;
            using SKNoDrawCanvas nowhere = new(1080, 1920);
            for (var i = 0; i < frames; i++) game.Host.Canvas.Draw(nowhere);
            return clock.Drawn;
        }
    }

    [Fact]
    public void Drawing_is_rasterised_once_and_again_after_a_long_absence()
    {
        Counted drawing = new();
        var holder = Add(screen, Placement.At(0.5f, 0.5f, 0, 0, 100, 100));
        holder.Add(new Image { Picture = drawing });
        DrawFrames(1000);
        Assert.Equal(1, drawing.Painted);

        holder.Active = false;
        DrawFrames(200);
        holder.Active = true;
        DrawFrames(1);
        Assert.Equal(1, drawing.Painted); // it was invisible for a moment only

        holder.Active = false;
        DrawFrames(600);
        holder.Active = true;
        DrawFrames(1);
        Assert.Equal(2, drawing.Painted);

        void DrawFrames(int frames)
        {
            using SKNoDrawCanvas nowhere = new(1080, 1920);
            for (var i = 0; i < frames; i++) game.Host.Canvas.Draw(nowhere);
        }
    }

    [Theory] // drawn directly, the shapes would need shader programs that nothing else uses
    [InlineData(100)]
    [InlineData(900)] // coarse at first
    public void First_frame_of_a_drawing_shows_its_final_pixels(int size)
    {
        game.Host.Canvas.Painter.WorksInline = false;
        var isShaped = false;
        Add(screen, Placement.At(0, 0, 0, 0, size, size)).Add(new Image { Picture = new Square(painter => isShaped |= !painter.IsBaking) });

        using var picture = Draw();

        Assert.False(isShaped);
        Assert.Equal(SKColors.White, picture.GetPixel(size / 2, 1919 - size / 2));
    }

    private sealed class Square(Action<Painter> onDraw) : Drawing(100, 100)
    {
        protected internal override void Draw(Painter painter)
        {
            onDraw(painter);
            painter.Box(0, 0, 100, 100, 0, Color.White);
        }
    }

    private sealed class Counted() : Drawing(100, 100)
    {
        public int Painted { get; private set; }

        protected internal override void Draw(Painter painter) => Painted++;
    }

    private sealed class DrawnOften : Graphic
    {
        public int Drawn { get; set; }

        protected internal override void Draw(Painter painter, float width, float height) => Drawn++;
    }

    [Fact]
    public void Idle_frame_allocates_nothing()
    {
        for (var i = 0; i < 20; i++)
        {
            var row = Add(screen, Placement.At(0, 0, 10 * i, 10 * i, 400, 60));
            row.Add(new HorizontalGroup());
            row.Add(new Surface { Skin = new PlainSkin() });
            Add(row, new() { Fit = Fit.Both })
                .Add(new Label { Text = $"Row <b>{i}</b>", Style = new(30) { Outline = 2, Gradient = new(Color.White, Color.Black) } });
            if (i % 4 == 0) row.Add(new Mask { Radius = 8 });
        }
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        game.Loop.Draw = () => game.Host.Canvas.Draw(surface.Canvas);
        game.Step(5);

        Assert.Equal(0, Allocated.By(() =>
        {
            game.Host.Canvas.Arrange();
            game.Host.Canvas.Draw(surface.Canvas);
        }));
    }

    private SKBitmap Draw()
    {
        SKBitmap picture = new(1080, 1920);
        using SKCanvas target = new(picture);
        target.Clear();
        game.Host.Canvas.Draw(target);
        return picture;
    }

    /// <summary>The mean difference of the bytes around the centre of the screen.</summary>
    private static double Difference(SKBitmap a, SKBitmap b)
    {
        long sum = 0;
        for (var y = 900; y < 1020; y++)
            for (var x = 380; x < 700; x++)
                sum += Math.Abs(a.GetPixel(x, y).Red - b.GetPixel(x, y).Red);
        return sum / (120.0 * 320);
    }

    private static SceneObject Add(SceneObject parent, Placement placement)
    {
        SceneObject made = new("Object") { Components = { placement } };
        parent.Children.Add(made);
        return made;
    }

    private static SceneObject Touchable(SceneObject parent, string name)
    {
        SceneObject made = new(name) { Components = { Placement.Sized(200, 200), new HitArea() } };
        parent.Children.Add(made);
        return made;
    }

    private sealed class CountingGroup : LayoutGroup
    {
        [NotAuthored] public int Passes { get; set; }

        public override Vector2 Measure(float? width) => Members.Aggregate(Vector2.Zero, static (sum, member) => sum + member.SizeDelta);

        protected internal override void Arrange()
        {
            Passes++;
            foreach (var member in Members) Place(member, 0, 0, member.WantedSize(null));
        }
    }

    private sealed record BrokenSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height) => throw new DivideByZeroException();
    }

    private sealed record PlainSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 10, Color.White);
    }
}
