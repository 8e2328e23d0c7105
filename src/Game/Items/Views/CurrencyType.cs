using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Views;

/// <summary>What flies to its counter.</summary>
public enum CurrencyType { Money, Gems }

public static class CurrencyHelper
{
    /// <summary>Whether a reward is one of the two currencies that have a counter everywhere, and which.</summary>
    public static bool TryGetCurrency(ItemReward reward, out CurrencyType currency)
    {
        currency = reward.ItemId is Constants.Currencies.Gems ? CurrencyType.Gems : CurrencyType.Money;
        return reward.ItemId is Constants.Currencies.Money or Constants.Currencies.Gems;
    }
}
