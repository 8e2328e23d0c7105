using Farshot.Engine.Canvas;
using Farshot.Game.Items.Persons;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Portraits;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public class PortraitScreenTests
{
    [Fact]
    public void Tap_on_the_avatar_opens_the_players_pictures_for_a_portrait()
    {
        var folder = Directory.CreateTempSubdirectory("pictures-").FullName;
        using (SKBitmap picture = new(300, 200))
        {
            picture.Erase(SKColors.Lime);
            using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(Path.Combine(folder, "me.png"), data.ToArray());
        }
        File.WriteAllText(Path.Combine(folder, "broken.png"), "nothing");
        using MenuGame game = new(changes: services => services.Add(new OwnPictures { Folder = folder }));
        game.Game.Click(game.Game.World.GetAll<AvatarView>()[0].Object);
        game.StepUntil(() => game.Game.World.GetAll<PortraitScreen>().Count == 1);
        var screen = game.Game.World.GetAll<PortraitScreen>().Single();
        game.Do(() => (screen.Object.Active, screen.Object.Active) = (false, true)); // opened again while the pictures are still loading
        game.Game.Step(60);
        Assert.Single(screen.Thumbs.Children);
        game.Game.Click(screen.Thumbs.Children[0]);
        game.StepUntil(() => screen.UseButton.IsInteractable);
        game.Game.Click(screen.UseButton.Object);
        game.Game.Step(30);
        Assert.NotNull(game.Get<MyAvatarManager>().CurrentAvatar);
        Assert.Same(game.Get<MyAvatarManager>().Shown, game.Game.World.GetAll<AvatarView>()[0].Face.Picture);

        game.Game.Click(game.Game.World.GetAll<AvatarView>()[0].Object);
        game.Game.Step(30);
        game.Game.Click(screen.OwnFaceButton.Object);
        game.Game.Step(30);
        Assert.Null(game.Get<MyAvatarManager>().CurrentAvatar);
        Assert.False(File.Exists(game.Game.Host.Data.PathOf(MyAvatarManager.AvatarName)));
        Assert.Empty(game.Game.Errors);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Older_pictures_follow_when_the_list_is_scrolled_to_its_end()
    {
        const int Many = 60;
        var folder = Directory.CreateTempSubdirectory("pictures-").FullName;
        using (SKBitmap picture = new(8, 8))
        using (var data = picture.Encode(SKEncodedImageFormat.Png, 90))
            for (var i = 0; i < Many; i++) File.WriteAllBytes(Path.Combine(folder, $"{i}.png"), data.ToArray());
        using MenuGame game = new(changes: services => services.Add(new OwnPictures { Folder = folder }));
        game.Game.Click(game.Game.World.GetAll<AvatarView>()[0].Object);
        game.Game.Step(120);
        var screen = game.Game.World.GetAll<PortraitScreen>().Single();
        Assert.InRange(screen.Thumbs.Children.Count, 1, Many - 1);
        game.Do(() => screen.List.Progress = default);
        game.StepUntil(() => screen.Thumbs.Children.Count == Many);
        game.Do(() => screen.List.Progress = default);
        game.Do(() => (screen.Object.Active, screen.Object.Active) = (false, true));
        game.Game.Step(120);
        Assert.Equal(1, screen.List.Progress.Y, 0.01f); // the newest first again
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Photographs_are_freed_when_another_is_picked_or_the_screen_closes()
    {
        using MenuGame game = new();
        game.Game.Click(game.Game.World.GetAll<AvatarView>()[0].Object);
        game.StepUntil(() => game.Game.World.GetAll<PortraitScreen>().Count == 1);
        var screen = game.Game.World.GetAll<PortraitScreen>().Single();
        SKImage[] photographs = [SKImage.Create(new(8, 6)), SKImage.Create(new(8, 6))];
        foreach (var photograph in photographs) game.Do(() => screen.Crop.Show(photograph));
        Assert.Equal([true, false], photographs.Select(static photograph => photograph.Handle == 0));
        game.Do(() => screen.Zoom.Value = 1);
        game.Game.Click(screen.CloseButton.Object);
        game.Game.Step(60);
        Assert.Equal(0, photographs[1].Handle);
        Assert.Equal(new(screen.Crop.Size), screen.Crop.Shown.Object.Require<Placement>().SizeDelta); // of the portrait that is shown next time
    }

    [Theory] // the red corner of the upright picture is the upper left one
    [InlineData(1, 0, 0)]
    [InlineData(2, 1, 0)]
    [InlineData(3, 1, 1)]
    [InlineData(4, 0, 1)]
    [InlineData(5, 0, 0)]
    [InlineData(6, 0, 1)]
    [InlineData(7, 1, 1)]
    [InlineData(8, 1, 0)]
    public void Photo_orientation_is_respected(byte orientation, int storedX, int storedY)
    {
        var path = Path.GetTempFileName();
        using (SKBitmap stored = new(48, 32))
        {
            stored.Erase(SKColors.Blue);
            stored.Erase(SKColors.Red, SKRectI.Create(storedX * 32, storedY * 16, 16, 16));
            using var data = stored.Encode(SKEncodedImageFormat.Jpeg, 100);
            byte[] exif = [0xFF, 0xE1, 0, 34, .. "Exif\0\0MM\0*"u8, 0, 0, 0, 8, 0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0];
            var coded = data.ToArray();
            File.WriteAllBytes(path, [.. coded[..2], .. exif, .. coded[2..]]);
        }
        using var read = MyAvatarManager.Read(path)!;
        using var pixels = SKBitmap.FromImage(read);
        Assert.Equal(orientation < 5 ? (48, 32) : (32, 48), (read.Width, read.Height));
        Assert.InRange(pixels.GetPixel(5, 5).Red, 200, 255);
        File.Delete(path);
    }
}
