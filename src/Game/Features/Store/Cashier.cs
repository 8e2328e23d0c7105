using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Store;

/// <summary>Sells one offer after the other: shows the video, has the price paid, and lets what was bought fly home. Whoever is short of something is told
/// where it is.</summary>
public sealed class Cashier(
    OffersManager offers,
    IAdvertisementsManager advertisements,
    ItemsManager items,
    RewardPresentation presentation,
    HeaderBar header,
    HapticsManager haptics,
    SoundManager sounds,
    Shortage shortage,
    EventsManager events)
{
    private bool isServing;

    /// <param name="ware">Where the offer was seen.</param>
    public async Task<bool> Sell(OfferData offer, TransactionPayload payload, SceneObject ware)
    {
        if (isServing) return false;
        isServing = true;
        try
        {
            if (offer.Kind is AdsOfferTypeAttribute && !await advertisements.ShowRewarded(PlacementOf(offer))) return false;
            var from = ware.Transform.WorldPosition; // it may leave its shelf when it is sold
            if (!await offers.TryExecuteOffer(offer, payload))
            {
                var currency = offer.Price is ItemPrice { ItemDataId: Constants.Currencies.Money } ? CurrencyType.Money : CurrencyType.Gems;
                if (offers.GetPriceStatus(offer) is { IsAvailableToPurchase: false }) shortage.Tell(currency, isShopping: true);
                return false;
            }
            if (offer.Kind is MoneyRewardOfferTypeAttribute) events.Fire(new GiftReceivedEvent());
            haptics.PlayAction(HapticsAction.CurrencyIncrease);
            sounds.Play("purchase");
            if (offer.FirstTimeBonus is { } bonus) await offers.TryExecuteOffer(bonus, payload);
            Present(offer, from).Forget();
            return true;
        }
        finally { isServing = false; }
    }

    /// <summary>The place of the video that pays for an offer.</summary>
    public static string PlacementOf(OfferData offer) => offer.Kind switch
    {
        GemRvPackOfferTypeAttribute => Constants.AdPlacements.ShopGiftGems,
        SilverPodRewardOfferTypeAttribute => Constants.AdPlacements.ShopGiftChest,
        _ => Constants.AdPlacements.ShopGiftMoney,
    };

    /// <summary>Money flies to its counter, unless there is more to see.</summary>
    private async Task Present(OfferData offer, Vector3 from)
    {
        List<ItemReward> bought = [.. offer.Rewards.OfType<ItemReward>()];
        if (bought.Exists(reward => items.GetItem(reward.ItemId) is { SlotType: not EquipmentSlotType.Unset }))
        {
            await presentation.Show(bought);
            return;
        }
        foreach (var reward in bought)
            if (CurrencyHelper.TryGetCurrency(reward, out var currency)) header.Particles?.RunAnimation(currency, from).Forget();
    }
}
