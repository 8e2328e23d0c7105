using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Connection;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>Has offers paid, gives what they promise, and remembers those of which there is only one.</summary>
public sealed class OffersManager(
    OffersConfig config,
    ExecutedOffers executed,
    PurchasesManager purchases,
    IRewardsManager rewards,
    InventoryManager inventory,
    IChestRestrictionService chestRestrictions,
    RemoteConfigsManager configs,
    InternetCheckerPopup internet) : IInitialize
{
    private readonly HashSet<string> beingTaken = [];

    /// <summary>Raised when somebody has got what an offer gives.</summary>
    public event Action<OfferData>? OnOfferExecuted;

    public void Initialize()
    {
        foreach (var (id, isExecuted) in executed.SaveData)
            if (isExecuted && config.GetOfferByID(id) is { Type: OfferType.NonConsumable } offer) GiveMissingFlags(offer);
    }

    /// <summary>Has the offer paid and gives what it promises. False when nothing was taken and nothing given.</summary>
    public Task<bool> TryExecuteOffer(OfferData offer, TransactionPayload payload)
    {
        if (offer.Price is not null && internet.TryShowPopup()) return Task.FromResult(false); // a video was watched already
        return IsRestricted(offer) ? Task.FromResult(false) : Take(offer, payload, isPaid: true);
    }

    /// <summary>Gives an offer to a player who has what it asks for, and leaves it to him: a milestone that is reached, not paid.</summary>
    public Task<bool> TryExecuteRankedOffer(OfferData offer, TransactionPayload payload) =>
        offer.Price is null || GetPriceStatus(offer) is { IsAvailableToPurchase: true } ? Take(offer, payload, isPaid: false) : Task.FromResult(false);

    /// <summary>The player has taken an offer that there is only once, or has what it would bring.</summary>
    public bool GetOfferExecution(OfferData offer) => offer.Type is OfferType.NonConsumable
        && (executed.SaveData.GetValueOrDefault(offer.Id) || FlagsOf(offer).Any(flag => inventory.HasItem(flag.ItemId)) || IsPointless(offer));

    /// <summary>A milestone can be reached anew.</summary>
    public void ResetOfferExecution(string id)
    {
        if (executed.SaveData.Remove(id)) executed.Save();
    }

    /// <summary>Chests may not be sold everywhere.</summary>
    public bool IsRestricted(OfferData offer) =>
        offer.ContainsCases() && offer.IsHardCurrencyPurchase() && !chestRestrictions.CanPurchaseWithHardCurrency();

    /// <summary>Whether an offer can be paid now; null for one that costs nothing, or that cannot be sold.</summary>
    public IPriceStatus? GetPriceStatus(OfferData offer) => offer.Price is { } price ? purchases.GetPriceStatus(price) : null;

    /// <summary>Nobody pays for the end of advertisements that never come.</summary>
    private bool IsPointless(OfferData offer) => offer.Kind is NoAdsOfferTypeAttribute && !configs.Get<AdsRemoteConfig>().IsEnabled;

    /// <summary>One at a time of each: a second tap neither pays nor gives twice.</summary>
    private async Task<bool> Take(OfferData offer, TransactionPayload payload, bool isPaid)
    {
        if (GetOfferExecution(offer) || !beingTaken.Add(offer.Id)) return false;
        try
        {
            var (price, reward) = (isPaid ? offer.Price : null, offer.Reward); // both may follow what the player has won
            if (price is not null && !await purchases.TryPurchase(price, payload)) return false;
            if (!await Give(reward, payload))
            {
                if (price is not null) purchases.Refund(price, payload);
                return false;
            }
            config.DrawAgain(offer);
            if (offer.Type is OfferType.NonConsumable)
            {
                executed.SaveData[offer.Id] = true;
                executed.Save();
            }
        }
        finally { beingTaken.Remove(offer.Id); }
        OnOfferExecuted.Raise(offer, this);
        return true;
    }

    private async Task<bool> Give(IReward? reward, TransactionPayload payload)
    {
        try { return reward is not null && rewards.TryReceive(reward, payload); }
        catch (Exception error)
        {
            Log.Error($"An offer could not give {reward}", error);
            return false;
        }
    }

    /// <summary>What an offer has switched on for good stays on, also when the inventory's save was lost.</summary>
    private void GiveMissingFlags(OfferData offer)
    {
        foreach (var flag in FlagsOf(offer).Where(flag => !inventory.HasItem(flag.ItemId)))
        {
            Log.Warning($"{offer} was taken, and {flag.ItemId} is missing: it is given again");
            inventory.AddItem(flag.ItemId, flag.Amount, new(Placements.Refund));
        }
    }

    private static IEnumerable<ItemReward> FlagsOf(OfferData offer) =>
        offer.Rewards.OfType<ItemReward>().Where(static reward => Constants.FlagItems.Exist(reward.ItemId));
}
