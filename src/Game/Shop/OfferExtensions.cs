using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>What rules and screens ask of an offer.</summary>
public static class OfferExtensions
{
    extension(OfferData offer)
    {
        /// <summary>All that it gives, one by one.</summary>
        public IEnumerable<IReward> Rewards => offer.Reward switch
        {
            null => [],
            ComplexReward bundle => bundle.Rewards,
            var single => [single],
        };

        /// <summary>What stands for the whole on a small card: the item that is named first.</summary>
        public ItemReward? MainReward => offer.Rewards.FirstOrDefault() as ItemReward;

        public bool ContainsCases() => offer.Rewards.Any(static reward => reward is CaseReward or CasesGroupReward);

        public bool IsHardCurrencyPurchase() => offer.Price is ItemPrice { Amount: > 0 };
    }
}
