using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Popups;

/// <summary>Confirmation popup for resetting an item to its first level. Hidden until ShowPopup is called.</summary>
public sealed class RefundPopupView : Component
{
    [Inject] private readonly Localization texts = null!;

    private Action? confirmed;

    public required Label Message { get; set; }
    public required Label Amount { get; set; }
    public required Button Cancel { get; set; }
    public required Button Confirm { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", 860, 720 + TrainerPanel.Height).Translate("RefundPopup.Title");
        TrainerPanel.AddTo(window, TrainerMood.Explains, SignIcons.Retry);
        var message = Parts.Label("Message", "", TextStyles.Body with { Size = 46 }, Placement.AlongTop(190, new(10, 0, 10, 0)));
        var money = Counters.Pill(CurrencyIcons.Money, "", 100);
        var place = money.Require<Placement>();
        place.AnchorMin = place.AnchorMax = new(0.5f, 1);
        place.Position = new(0, -260);
        window.Content.Children.AddRange(message, money);

        var popup = Panels.Screen(window, new RefundPopupView
        {
            Message = message.Label,
            Amount = money.Label,
            Cancel = AddButton("Close", SignIcons.Close, Tone.Red, 0),
            Confirm = AddButton("Confirm", SignIcons.Check, Tone.Green, 1),
        });
        popup.Require<RefundPopupView>().Cancel.IsBackButton = true;
        (popup.Name, popup.Active) = ("Refund popup", false);
        return popup;

        Button AddButton(string name, Icon icon, Tone tone, float side)
        {
            var button = Buttons.Icon(icon, tone, 150);
            button.Name = name;
            button.Require<Placement>().Hang(side, 0, side == 0 ? 210 : -210, 60);
            window.Children.Add(button);
            return button.Button;
        }
    }

    /// <param name="refundPercent">The refunded share of the money, from 0 to 1.</param>
    public void ShowPopup(decimal refundPercent, int refundAmount, Action? confirmAction)
    {
        Message.Text = texts.Format("RefundPopup.Message", (float)(refundPercent * 100));
        Amount.Text = $"{refundAmount:N0}";
        confirmed = confirmAction;
        Object.Active = true;
    }

    public void ClosePopup() => Entrance.Leave(Object, () => Object.Active = false);

    protected override void OnCreate()
    {
        Cancel.OnPointerClick += ClosePopup;
        Confirm.OnPointerClick += () =>
        {
            ClosePopup();
            confirmed?.Invoke();
        };
    }
}
