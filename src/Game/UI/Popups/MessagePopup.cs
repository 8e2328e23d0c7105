using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Popups;

/// <summary>Message popup with a confirmation.</summary>
public sealed class MessagePopup : UiScreenBase
{
    public const string AssetName = "MessagePopup";

    [Inject] private readonly Localization texts = null!;

    public required Label Title { get; set; }
    public required Label Message { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        const float ButtonHeight = 150;
        var window = Panels.Popup("", 880, 580 + TrainerPanel.Height);
        TrainerPanel.AddTo(window, TrainerMood.Explains, SignIcons.Info);
        var message = Parts.Label("Text", "", TextStyles.Body with { Size = 46 }, Placement.Fill(new(20, 14, 20, ButtonHeight + 20)));
        var close = Buttons.Text("", Tone.Gold, 420, ButtonHeight).Translate("Dialog.Ok").Hang(0.5f, 0, 0, 0);
        close.Button.IsBackButton = true;
        window.Content.Children.Add(message);
        window.Content.Children.Add(close);
        return Panels.Screen(window, new MessagePopup
        {
            Title = window.Ribbon.Label,
            Message = message.Label,
            CloseButton = close.Button,
        });
    }

    /// <summary>Shows a message above everything else, and completes when the player has closed it.</summary>
    public static Task Tell(UIService ui, string titleKey, string messageKey)
    {
        var popup = ui.CreateScreen<MessagePopup>(AssetName);
        popup.SetContentWithTranslation(titleKey, messageKey);
        ui.ShowScreen(popup, UILayer.Overlay);
        return popup.WaitWhileActive;
    }

    public void SetTitle(string title) => Title.Text = title;

    public void SetMessage(string message) => Message.Text = message;

    public void SetContent(string title, string message)
    {
        SetTitle(title);
        SetMessage(message);
    }

    public void SetContentWithTranslation(string titleKey, string messageKey) => SetContent(texts.GetTranslation(titleKey), texts.GetTranslation(messageKey));

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;
}
