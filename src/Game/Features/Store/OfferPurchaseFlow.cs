using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Store;

/// <summary>
/// Purchase flow of offers, one at a time: shows the video, charges the price, and presents the rewards. If the player has too
/// little of a currency, navigates to where it is sold.
/// </summary>
public sealed class OfferPurchaseFlow(
    OffersManager offers,
    IAdvertisementsManager advertisements,
    ItemsManager items,
    RewardPresentation presentation,
    HeaderBar header,
    HapticsManager haptics,
    SoundManager sounds,
    Shortage shortage,
    CasesManager chests)
{
    /// <summary>Raised when an offer could not be sold, whatever the reason.</summary>
    public event Action? OnRefused;

    /// <summary>True from the click on a price until the rewards were shown, so that a double click cannot buy the next offer in the same place.</summary>
    public bool IsServing { get; private set; }

    /// <summary>False if nothing was sold, also while the last purchase is still being shown.</summary>
    /// <param name="ware">The object of the offer on the screen.</param>
    public async Task<bool> Sell(OfferData offer, TransactionPayload payload, SceneObject ware)
    {
        if (IsServing) return false;
        IsServing = true;
        Task? presenting = null;
        try
        {
            if (offer.Kind is AdsOfferTypeAttribute && !await advertisements.ShowRewarded(PlacementOf(offer, payload.Placement))) return false;
            var from = ware.Transform.WorldPosition; // the object may be removed by the sale
            List<ItemReward> bought = [.. offer.Rewards.OfType<ItemReward>()]; // the offer's rewards may change after the sale
            if (!await offers.TryExecuteOffer(offer, payload))
            {
                var currency = offer.Price is ItemPrice { ItemDataId: Constants.Currencies.Money } ? CurrencyType.Money : CurrencyType.Gems;
                if (!offers.IsRestricted(offer) && offers.GetPriceStatus(offer) is { IsAvailableToPurchase: false }) shortage.Tell(currency, isShopping: true);
                OnRefused.Raise(this);
                return false;
            }
            haptics.PlayAction(HapticsAction.CurrencyIncrease);
            sounds.Play("purchase");
            if (offer.FirstTimeBonus is { } bonus) await offers.TryExecuteOffer(bonus, payload);
            presenting = Present(bought, from);
            presenting.Forget();
            return true;
        }
        finally
        {
            if (presenting is null) IsServing = false;
        }
    }

    /// <summary>The ad placement of the video that pays for an offer.</summary>
    public static string PlacementOf(OfferData offer, string? place) => offer.Kind switch
    {
        GemRvPackOfferTypeAttribute => Constants.AdPlacements.ShopGiftGems,
        SilverPodRewardOfferTypeAttribute => Constants.AdPlacements.ShopGiftChest,
        _ => place == Placements.MainMenu ? Constants.AdPlacements.MenuGiftMoney : Constants.AdPlacements.ShopGiftMoney,
    };

    /// <summary>Equipment is shown on a reward screen; currencies fly to their counters.</summary>
    private async Task Present(List<ItemReward> bought, Vector3 from)
    {
        try
        {
            if (bought.Exists(reward => items.GetItem(reward.ItemId) is { SlotType: not EquipmentSlotType.Unset })) await presentation.Show(bought, canDouble: false);
            else await Task.WhenAll(bought.Select(Fly));
            await Wait.While(() => chests.IsOpening);
        }
        finally { IsServing = false; }

        Task Fly(ItemReward reward) =>
            CurrencyHelper.TryGetCurrency(reward, out var currency) ? header.Receive(currency, from) : Task.CompletedTask;
    }
}
