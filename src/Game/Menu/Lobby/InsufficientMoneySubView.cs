using Farshot.Engine;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Offers money for a video.</summary>
public sealed class InsufficientMoneySubView : InsufficientSubView
{
    /// <summary>What the video brings.</summary>
    public int MoneyAmount { get; set; } = 100;

    public event Action<int>? OnMainButtonClicked;

    protected override void OnCreate()
    {
        ShowAmount(MoneyAmount);
        MainButton.OnPointerClick += () => OnMainButtonClicked.Raise(MoneyAmount, this);
    }

    public static SceneObject Build() => Build(CurrencyIcons.Money, static (button, amount, replacement) =>
        new InsufficientMoneySubView { MainButton = button, AmountLabel = amount, ReplaceOfferContainer = replacement });
}
