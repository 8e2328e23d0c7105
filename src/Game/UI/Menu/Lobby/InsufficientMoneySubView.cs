using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Menu.Lobby;

/// <summary>A place in the lobby with two faces: money for a video, or whatever else stands there.</summary>
public sealed class InsufficientMoneySubView : Component
{
    private const int UsualAmount = 100;

    public required Button MainButton { get; set; }

    /// <summary>Seen while the player needs no money, if there is anything in it.</summary>
    public required SceneObject ReplaceOfferContainer { get; set; }

    /// <summary>What the video brings.</summary>
    public int MoneyAmount { get; set; } = UsualAmount;

    public event Action<int>? OnMainButtonClicked;

    public void SetState(bool hasEnoughMoney)
    {
        MainButton.SetActive(!hasEnoughMoney);
        if (!hasEnoughMoney) ReplaceOfferContainer.Active = false;
        else if (ReplaceOfferContainer.Children.Count > 0) ReplaceOfferContainer.Active = true;
    }

    protected override void OnCreate() => MainButton.OnPointerClick += () => OnMainButtonClicked.Raise(MoneyAmount, this);

    public static SceneObject Build()
    {
        var button = Buttons.IconText(CurrencyIcons.Money, $"+{UsualAmount.ToString(CultureInfo.InvariantCulture)}", Tone.Green, 260, 110);
        SceneObject replacement = new("Replacement") { Components = { Placement.Fill() } };
        return new("Money")
        {
            Components =
            {
                Placement.At(0, 0, 30, 440, 260, 110),
                new InsufficientMoneySubView { MainButton = button.Require<Button>(), ReplaceOfferContainer = replacement },
            },
            Children = { replacement, button },
        };
    }
}
