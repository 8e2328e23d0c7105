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

/// <summary>Executes offers: takes the price, grants the rewards and records one-time offers.</summary>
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
    private const string LogName = "InternalLog.OffersManager";

    private readonly HashSet<string> beingTaken = [];

    /// <summary>Raised after the rewards of an offer were granted.</summary>
    public event Action<OfferData>? OnOfferExecuted;

    public void Initialize()
    {
        foreach (var (id, isExecuted) in executed.SaveData)
            if (isExecuted && config.GetOfferByID(id) is { Type: OfferType.NonConsumable } offer) GiveMissingFlags(offer);
    }

    /// <summary>Takes the price and grants the rewards. Returns false when neither happened.</summary>
    public Task<bool> TryExecuteOffer(OfferData offer, TransactionPayload payload)
    {
        if (offer.Price is not null && internet.TryShowPopup()) return Task.FromResult(false); // a free offer's video was already watched
        Log.Info($"{LogName}.TryExecuteOffer Trying to execute {offer}");
        return IsRestricted(offer) ? Task.FromResult(false) : Take(offer, payload, isPaid: true);
    }

    /// <summary>Grants an offer without taking its price, which the player must only own: a milestone.</summary>
    public Task<bool> TryExecuteRankedOffer(OfferData offer, TransactionPayload payload) =>
        offer.Price is null || GetPriceStatus(offer) is { IsAvailableToPurchase: true } ? Take(offer, payload, isPaid: false) : Task.FromResult(false);

    /// <summary>Whether a one-time offer was taken, or would have no effect.</summary>
    public bool GetOfferExecution(OfferData offer) => offer.Type is OfferType.NonConsumable
        && (executed.SaveData.GetValueOrDefault(offer.Id) || IsPointless(offer));

    /// <summary>Whether an offer is advertised: it was not taken yet, and gives something besides cards of fully upgraded items.</summary>
    public bool IsOffered(OfferData offer) => !GetOfferExecution(offer)
        && offer.Rewards.Any(reward => reward is not ItemReward item || !inventory.IsItemOnMaxStars(item.ItemId));

    /// <summary>Makes a milestone available again.</summary>
    public void ResetOfferExecution(string id)
    {
        if (executed.SaveData.Remove(id)) executed.Save();
    }

    /// <summary>Chests may not be sold everywhere.</summary>
    public bool IsRestricted(OfferData offer) =>
        offer.ContainsCases() && offer.IsHardCurrencyPurchase() && !chestRestrictions.CanPurchaseWithHardCurrency();

    /// <summary>Whether an offer can be paid now; null for one that is free or cannot be sold.</summary>
    public IPriceStatus? GetPriceStatus(OfferData offer) => offer.Price is { } price ? purchases.GetPriceStatus(price) : null;

    /// <summary>Whether the offer removes advertisements although they are disabled anyway, or another offer has removed them.</summary>
    private bool IsPointless(OfferData offer) => offer.Kind is NoAdsOfferTypeAttribute && (inventory.HasItem(Constants.FlagItems.NoAds)
        || !configs.Get<AdsRemoteConfig>().IsEnabled && !configs.Get<InterstitialGraceRemoteConfig>().IsEnabled);

    /// <summary>Runs once at a time for each offer: a double click neither pays nor grants twice.</summary>
    private async Task<bool> Take(OfferData offer, TransactionPayload payload, bool isPaid)
    {
        if (GetOfferExecution(offer) || !beingTaken.Add(offer.Id)) return false;
        try
        {
            var (price, reward) = (isPaid ? offer.Price : null, offer.Reward); // read before paying: both may depend on the player's progress
            var isPurchased = price is null || await purchases.TryPurchase(price, payload);
            if (isPaid) Log.Info($"{LogName}.TryExecuteOffer Shop result {isPurchased} of offer {offer}");
            var isGiven = isPurchased && Give(reward, payload);
            if (isPaid) Log.Info($"{LogName}.TryExecuteOffer Reward result {isGiven} of offer {offer}");
            if (!isGiven)
            {
                if (isPurchased && price is not null) purchases.Refund(price, payload);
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

    private bool Give(IReward? reward, TransactionPayload payload)
    {
        try { return reward is not null && rewards.TryReceive(reward, payload); }
        catch (Exception error)
        {
            Log.Error($"An offer could not give {reward}", error);
            return false;
        }
    }

    /// <summary>Grants permanent flags of taken offers again if the inventory's save was lost.</summary>
    private void GiveMissingFlags(OfferData offer)
    {
        foreach (var flag in FlagsOf(offer).Where(flag => !inventory.HasItem(flag.ItemId)))
        {
            Log.Warning($"{LogName}.ReconcileExecutedOffers Regranting missing flag {flag.ItemId} for executed offer {offer}");
            inventory.AddItem(flag.ItemId, flag.Amount, TransactionPayload.Default);
        }
    }

    private static IEnumerable<ItemReward> FlagsOf(OfferData offer) =>
        offer.Rewards.OfType<ItemReward>().Where(static reward => Constants.FlagItems.Exist(reward.ItemId));
}
