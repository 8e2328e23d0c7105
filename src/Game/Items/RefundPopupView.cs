using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items;

/// <summary>Asks the player whether an item shall really go back to its first level. Hidden until it is asked to show.</summary>
public sealed class RefundPopupView : Component
{
    private Localization texts = null!;
    private Action? confirmed;

    public required Label Title { get; set; }
    public required Label Message { get; set; }
    public required Label Amount { get; set; }
    public required Clickable Cancel { get; set; }
    public required Clickable Confirm { get; set; }

    public static SceneObject Build()
    {
        var popup = Panels.Popup("", 860, 720, hasClose: false);
        var content = popup.Find("Content")!;
        var cancel = Button("Cancel", SignIcons.Close, Tone.Red, 0, popup);
        var confirm = Button("Confirm", SignIcons.Check, Tone.Green, 1, popup);
        var message = Parts.Label("Message", "", TextStyles.Body with { Size = 46 }, Placement.AlongTop(190, new(10, 0, 10, 0)));
        var money = Counters.Pill(CurrencyIcons.Money, "", 100);
        var place = money.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = new(0.5f, 1);
        place.Position = new(0, -260);
        content.Children.Add(message);
        content.Children.Add(money);
        return new("Refund popup")
        {
            Active = false,
            Components =
            {
                Placement.Fill(),
                new RefundPopupView
                {
                    Title = popup.Find("Ribbon/Title")!.Get<Label>()!,
                    Message = message.Get<Label>()!,
                    Amount = money.Find("Text")!.Get<Label>()!,
                    Cancel = cancel,
                    Confirm = confirm,
                },
            },
            Children = { Panels.Dim(), popup },
        };
    }

    [Inject]
    private void Construct(Localization texts) => this.texts = texts;

    /// <param name="refundPercent">The share of the money that comes back, from 0 to 1.</param>
    public void ShowPopup(decimal refundPercent, int refundAmount, Action? confirmAction)
    {
        Title.Text = texts.GetTranslation("RefundPopup.Title");
        Message.Text = texts.Format("RefundPopup.Message", (int)(refundPercent * 100));
        Amount.Text = $"{refundAmount}";
        confirmed = confirmAction;
        Object.Active = true;
    }

    public void ClosePopup() => Object.Active = false;

    protected override void OnCreate()
    {
        Cancel.Clicked += ClosePopup;
        Confirm.Clicked += () =>
        {
            ClosePopup();
            confirmed?.Invoke();
        };
    }

    private static Clickable Button(string name, Icon icon, Tone tone, float side, SceneObject popup)
    {
        var button = Buttons.Icon(icon, tone, 150);
        button.Name = name;
        var place = button.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(side, 0);
        place.Position = new(side == 0 ? 210 : -210, 60);
        Clickable click = new();
        button.Add(click);
        popup.Children.Add(button);
        return click;
    }
}
