using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Loading;

/// <summary>A window over everything else that tells of a place that could not be opened.</summary>
public sealed class FailurePrompt(World world, Localization texts) : IFailurePrompt
{
    public async Task<bool> AskForRetry(string otherWay)
    {
        TaskCompletionSource<bool> decision = new();
        var window = Build(texts, otherWay, decision);
        world.Persistent.Children.Add(window);
        var isRetry = await decision.Task;
        window.Destroy();
        return isRetry;
    }

    public static SceneObject Build(Localization texts, string otherWay, TaskCompletionSource<bool> decision)
    {
        var popup = Panels.Popup(texts.GetTranslation("Loading.Failed"), 880, 640, hasClose: false);
        var content = popup.Find("Content")!;
        content.Children.Add(Parts.Label("Text", texts.GetTranslation("Loading.FailedText"), TextStyles.Body with { Size = 46 }, Placement.AlongTop(240, new(40, 20, 40, 0))));
        content.Children.Add(Button(otherWay, Tone.Blue, 300, side: 0));
        content.Children.Add(Button("Loading.Retry", Tone.Gold, 420, side: 1));
        return new("Failure") { Components = { Placement.Fill(), new CanvasLayer { Order = GlobalLoadingTemplate.Order + 1 } }, Children = { Panels.Dim(), popup } };

        SceneObject Button(string key, Tone tone, float width, int side)
        {
            var button = Buttons.Text(texts.GetTranslation(key), tone, width, 150);
            var place = button.Require<Placement>();
            place.AnchorMin = place.AnchorMax = place.Pivot = new(side, 0);
            Clickable click = new();
            click.Clicked += () => decision.TrySetResult(side == 1);
            button.Components.Add(click);
            return button;
        }
    }
}
