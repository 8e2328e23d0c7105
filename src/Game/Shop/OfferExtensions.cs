using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>Queries about an offer's price and rewards.</summary>
public static class OfferExtensions
{
    extension(OfferData offer)
    {
        /// <summary>All rewards of the offer, as a flat list.</summary>
        public IEnumerable<IReward> Rewards => offer.Reward switch
        {
            null => [],
            ComplexReward bundle => bundle.Rewards,
            var single => [single],
        };

        /// <summary>The first reward, which represents the offer on a small card.</summary>
        public ItemReward? MainReward => offer.Rewards.FirstOrDefault() as ItemReward;

        /// <summary>Whether the offer opens as a preview on the player's fighter: a costume.</summary>
        public bool IsPreviewed => offer.Set is not ItemsSet.None;

        /// <summary>The state of the game while the offer is shown on a screen of its own.</summary>
        public GameState ShownIn => offer.IsPreviewed ? GameState.CharacterPreview : GameState.Popup;

        public bool ContainsCases() => offer.Rewards.Any(static reward => reward is CaseReward or CasesGroupReward);

        public bool IsHardCurrencyPurchase() => offer.Price is ItemPrice { Amount: > 0 };
    }
}
