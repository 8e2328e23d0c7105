using System.Numerics;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Models;
using SkiaSharp;
using Xunit;

namespace Farshot.Engine.Tests.Assets;

public class AssetCacheTests
{
    private sealed class Painting : IDisposable
    {
        public bool IsDisposed { get; private set; }
        public void Dispose() => IsDisposed = true;
    }

    private sealed class Wall : Component;

    private readonly HeadlessGame game = new();
    private readonly AssetCache assets;
    private int painted;
    private bool isOutOfPaint;

    public AssetCacheTests()
    {
        assets = game.Host.Assets;
        assets.Add(new AssetLoader<Painting>(name =>
        {
            painted++;
            return isOutOfPaint ? throw new IOException($"no paint for {name}") : new();
        }));
    }

    [Fact]
    public void Asset_is_shared_until_its_last_reference_is_released() => game.Play(async () =>
    {
        var first = assets.Load<Painting>("sunset");
        using (var second = await assets.Load<Painting>("sunset"))
        {
            Assert.Same(second.Value, (await first).Value);
            Assert.Equal((1, 1, 2), (painted, assets.Count, assets.References));
            second.Dispose(); // counts once
        }
        Assert.Equal(1, assets.References);
        var painting = (await first).Value;
        Wall wall = new();
        game.World.Open(new("Wall") { Components = { wall } });
        (await first).OwnedBy(wall);
        await Wait.Seconds(6);
        Assert.False(painting.IsDisposed);
        wall.Object.Destroy();
        await Wait.Seconds(6);
        Assert.Equal((true, 0, 0), (painting.IsDisposed, assets.Count, assets.References));
    });

    [Fact]
    public void Failed_load_fails_for_all_callers_and_can_be_retried() => game.Play(async () =>
    {
        isOutOfPaint = true;
        Task<AssetHandle<Painting>>[] loads = [assets.Load<Painting>("sunset"), assets.Load<Painting>("sunset")];
        foreach (var load in loads) Assert.Contains("sunset", (await Assert.ThrowsAsync<IOException>(() => load)).Message);
        Assert.Equal((1, 0), (painted, assets.Count));
        isOutOfPaint = false;
        using var painting = await assets.Load<Painting>("sunset");
        Assert.NotNull(painting.Value);
    });

    [Fact]
    public void Missing_model_shows_a_placeholder_and_is_logged_once() => game.Play(async () =>
    {
        for (var i = 0; i < 2; i++)
        {
            using var model = await assets.Load<Model>("models/never_made.glb");
            Assert.True(model.IsPlaceholder);
            var mesh = model.Value.Mesh;
            for (var corner = 0; corner < mesh.Indices.Length; corner += 3) // faces point outwards
            {
                var (a, b, c) = (mesh.Vertices[mesh.Indices[corner]], mesh.Vertices[mesh.Indices[corner + 1]], mesh.Vertices[mesh.Indices[corner + 2]]);
                Assert.True(Vector3.Dot(Vector3.Cross(c.Position - a.Position, b.Position - a.Position), a.Normal) > 0);
            }
        }
        Assert.Contains("never_made.glb", Assert.Single(game.Errors));
    });

    [Fact]
    public void Broken_picture_is_logged_and_replaced_by_a_placeholder() => game.Play(async () =>
    {
        using var picture = await assets.Load<Picture>("data/sounds.json");
        Assert.Same(PhotoPicture.Missing, picture.Value);
        Assert.Contains("sounds.json", Assert.Single(game.Errors));

        var path = Path.GetTempFileName();
        game.Host.Canvas.Save(path, Color.White);
        using var photo = PhotoPicture.Load(path);
        Assert.Equal((1080, 1920), (photo.Width, photo.Height));
        File.Delete(path);
    });

    [Fact]
    public void Pictures_are_decoded_for_the_screen_size_and_reloaded_when_it_grows() => game.Play(async () =>
    {
        var canvas = game.Host.Canvas;
        canvas.Resize(270, 480);
        using var picture = await assets.Load<Picture>("pictures/chests/Chest_Gold.webp");
        Assert.Equal((512, 64), (picture.Value.Width, Draw(0.5f)));
        Assert.Equal(160, Draw(1)); // a quarter of the pixels, with a reserve
        canvas.Resize(1080, 1920);
        Assert.Equal(512, Draw(1));
        canvas.Resize(270, 480);
        Assert.Equal(512, Draw(1)); // not loaded again

        int Draw(float size)
        {
            using var surface = SKSurface.Create(new SKImageInfo(8, 8));
            surface.Canvas.Scale(canvas.Scale);
            canvas.Painter.Canvas = surface.Canvas;
            canvas.Painter.Begin(canvas.Scale);
            return picture.Value.PixelsFor(canvas.Painter, picture.Value.Width * canvas.Scale * size)!.Width;
        }
    });

    [Fact]
    public void Loads_run_in_order_of_priority() => game.Play(async () =>
    {
        List<string> order = [];
        Task[] loads =
        [
            .. new[] { "a", "b", "c", "d" }.Select(name => Load(name, AssetPriority.Low)),
            Load("screen", AssetPriority.Immediate),
            Load("d", AssetPriority.High),
        ];
        await Task.WhenAll(loads);
        Assert.Equal("a b screen d d c", string.Join(' ', order));

        async Task Load(string name, AssetPriority priority)
        {
            using var painting = await assets.Load<Painting>(name, priority: priority);
            order.Add(name);
        }
    });

    [Fact]
    public void Many_loads_are_spread_over_frames() => game.Play(async () =>
    {
        var all = Task.WhenAll(Enumerable.Range(0, 20).Select(i => assets.Load<Painting>($"{i}")));
        for (var before = 0; !all.IsCompleted; before = painted)
        {
            await Wait.NextFrame();
            Assert.InRange(painted - before, 0, 2);
        }
        Assert.Equal(20, painted);
    });
}
