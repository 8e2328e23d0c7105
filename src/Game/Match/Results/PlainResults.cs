using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Results;

/// <summary>Says who has won, and leads back to the lobby. Keeps the place of the screens that celebrate or console.</summary>
public sealed class PlainResults(World world, Localization texts, LoadingManager loading, MenuMusicController music) : IMatchWinViewController, IMatchLoseViewController
{
    private const int Order = 10;

    public Task Show(bool isTutorial)
    {
        music.PlayJingle("victory");
        return Show("Match.Won", "Match.WonText");
    }

    public Task Show()
    {
        music.PlayJingle("defeat");
        return Show("Match.Lost", "Match.LostText");
    }

    public static SceneObject Build(string title, string text, string next, Action action)
    {
        var popup = Panels.Popup(title, 860, 560, hasClose: false);
        var content = popup.Find("Content")!;
        content.Children.Add(Parts.Label("Text", text, TextStyles.Body with { Size = 46 }, Placement.AlongTop(200, new(40, 10, 40, 0))));
        var button = Buttons.Text(next, Tone.Gold, 460, 150);
        var place = button.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        Clickable click = new();
        click.Clicked += action;
        button.Components.Add(click);
        content.Children.Add(button);
        return new("Result") { Components = { Placement.Fill(), new CanvasLayer { Order = Order } }, Children = { Panels.Dim(), popup } };
    }

    private async Task Show(string title, string text)
    {
        SceneObject? screen = null;
        screen = Build(texts.GetTranslation(title), texts.GetTranslation(text), texts.GetTranslation("Match.Next"), () =>
        {
            screen!.Destroy();
            loading.LoadMainMenuScene().Forget();
        });
        world.Persistent.Children.Add(screen);
        await Wait.NextFrame();
    }
}
