using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Items.Rewards;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Lobby panel that offers money for a rewarded video.</summary>
public sealed class InsufficientMoneySubView : InsufficientSubView
{
    private const string Offer = "money_rv";

    [Inject] private readonly RewardsManager rewards = null!;

    public int MoneyAmount { get; set; }

    /// <summary>Gives as much as the store does for a video, instead of <see cref="MoneyAmount"/>.</summary>
    public bool IsMoneyOffer { get; set; }

    /// <summary>Raised with the amount.</summary>
    public event Action<int>? OnMainButtonClicked;

    public static SceneObject Build(Placement place, SceneObject usual) => Build("Money", place, CurrencyIcons.Money,
        (button, amount) => new InsufficientMoneySubView { MainButton = button, AmountLabel = amount, ReplaceOfferContainer = usual, IsMoneyOffer = true });

    protected override void OnStart()
    {
        if (IsMoneyOffer) MoneyAmount = rewards.GetOfferReward(Offer)?.Rewards.OfType<ItemReward>().FirstOrDefault()?.Amount ?? 0;
        AmountLabel.Text = $"{MoneyAmount}";
        MainButton.OnPointerClick += () => OnMainButtonClicked.Raise(MoneyAmount, this);
    }
}
