using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Views;

/// <summary>Currencies that fly to their counters.</summary>
public enum CurrencyType { Money, Gems }

public static class CurrencyHelper
{
    /// <summary>Whether a reward is money or gems, the two currencies with a counter on every screen.</summary>
    public static bool TryGetCurrency(ItemReward reward, out CurrencyType currency)
    {
        currency = reward.ItemId is Constants.Currencies.Gems ? CurrencyType.Gems : CurrencyType.Money;
        return reward.ItemId is Constants.Currencies.Money or Constants.Currencies.Gems;
    }
}
