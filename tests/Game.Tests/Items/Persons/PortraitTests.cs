using Farshot.Game.Items.Persons;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Items.Persons;

public class PortraitTests
{
    [Fact]
    public void Chosen_portrait_survives_a_restart_and_a_broken_file_changes_nothing()
    {
        using ReturningPlayer player = new();
        var file = Path.Combine(player.Settings, "me.jpg");
        using (SKBitmap picture = new(900, 600))
        {
            picture.Erase(SKColors.Red);
            using (SKCanvas canvas = new(picture)) canvas.DrawRect(600, 0, 300, 600, new() { Color = SKColors.Blue });
            using var data = picture.Encode(SKEncodedImageFormat.Jpeg, 95);
            File.WriteAllBytes(file, data.ToArray());
        }
        using (var game = player.Start())
        {
            game.Play(async () =>
            {
                var portrait = game.Get<MyAvatarManager>();
                var (face, heard) = (portrait.Shown, 0);
                portrait.OnAvatarChanged += () => heard++;
                await portrait.Choose(MyAvatarManager.Read(file)!, SKRectI.Create(700, 100, 400, 400)); // beyond the right edge
                Assert.Equal(1, heard);
                Assert.NotSame(face, portrait.Shown);
                File.WriteAllText(file, "no picture");
                Assert.Null(MyAvatarManager.Read(file));
            });
            Assert.Empty(game.Errors);
            game.Quit();
        }
        using var saved = SKBitmap.Decode(player.Saves.PathOf(MyAvatarManager.AvatarName));
        Assert.Equal((384, 384), (saved.Width, saved.Height));
        Assert.True(saved.GetPixel(192, 192) is { Blue: > 200, Red: < 60 });
        using var next = player.Start();
        next.Step(3);
        Assert.NotNull(next.Get<MyAvatarManager>().CurrentAvatar);
    }
}
