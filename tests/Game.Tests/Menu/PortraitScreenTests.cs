using Farshot.Game.Items.Persons;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Portraits;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public class PortraitScreenTests
{
    [Fact]
    public void A_touch_on_the_player_leads_to_his_own_pictures_and_one_of_them_becomes_his_portrait()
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
        game.Game.Click(game.Game.World.GetAll<Portrait>()[0].Object);
        game.StepUntil(() => game.Game.World.GetAll<PortraitScreen>() is [{ Thumbs.Children.Count: 1 }]);
        var screen = game.Game.World.GetAll<PortraitScreen>().Single();
        game.Game.Step(20);
        game.Game.Click(screen.Thumbs.Children[0]);
        game.StepUntil(() => screen.UseButton.IsInteractable);
        game.Game.Click(screen.UseButton.Object);
        game.Game.Step(30);
        Assert.NotNull(game.Get<MyAvatarManager>().CurrentAvatar);
        Assert.Same(game.Get<MyAvatarManager>().Shown, game.Game.World.GetAll<Portrait>()[0].Face.Picture);
        Assert.Empty(game.Game.Errors);
        Directory.Delete(folder, recursive: true);
    }
}
