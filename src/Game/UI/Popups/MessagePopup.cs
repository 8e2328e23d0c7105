using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Popups;

/// <summary>Tells the player something that he must have read before the game goes on.</summary>
public sealed class MessagePopup : UiScreenBase
{
    public const string AssetName = "MessagePopup";

    [Inject] private readonly Localization texts = null!;

    private readonly TaskCompletionSource end = new();

    public required Label Title { get; set; }
    public required Label Message { get; set; }
    public required Button CloseButton { get; set; }

    /// <summary>Ends when the player has closed the popup, or it is gone for another reason.</summary>
    public Task WaitWhileActive => end.Task;

    public static SceneObject Build()
    {
        var window = Panels.Popup("", 900, 660, hasClose: false);
        var message = Parts.Label("Message", "", TextStyles.Body with { Size = 48, MinSize = 26 }, Placement.Fill(new(20, 0, 20, 190)));
        var close = Buttons.Text("", Tone.Gold, 420, 150).Translate("Popup.Ok");
        var place = close.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        var content = window.Find("Content")!;
        content.Children.Add(message);
        content.Children.Add(close);
        return Panels.Screen(window, new MessagePopup
        {
            Title = window.Find("Ribbon/Title")!.Require<Label>(),
            Message = message.Require<Label>(),
            CloseButton = close.Require<Button>(),
        });
    }

    /// <summary>Opens a popup over everything else; the result ends when the player has closed it.</summary>
    public static Task Tell(UIService ui, string titleKey, string messageKey)
    {
        var popup = ui.CreateScreen<MessagePopup>(AssetName);
        popup.SetContentWithTranslation(titleKey, messageKey);
        ui.ShowScreen(popup, UILayer.Overlay);
        return popup.WaitWhileActive;
    }

    public void SetContent(string title, string message) => (Title.Text, Message.Text) = (title, message);

    public void SetContentWithTranslation(string titleKey, string messageKey) => SetContent(texts.GetTranslation(titleKey), texts.GetTranslation(messageKey));

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        end.TrySetResult();
    }
}
