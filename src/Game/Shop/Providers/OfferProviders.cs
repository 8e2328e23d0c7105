using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Time;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Shop.Providers;

/// <summary>All offer providers, one instance each for the whole session.</summary>
public sealed class OfferProviders : IInitialize, ITick
{
    private const int WinsToHighTierOffer = 30;
    private const string UpgradeBundle = "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7";

    private readonly OffersManager offers;
    private readonly LastChanceOffers lastChances;
    private readonly EventsManager events;
    private readonly TimedOfferProvider[] timed;

    public OfferProviders(
        OffersConfig config, OffersManager offers, InventoryManager inventory, LastChanceOffers lastChances, OfferProviderStateStore store,
        IGameplayManager games, RemoteConfigsManager configs, TimeService time, EventsManager events)
    {
        (this.offers, this.lastChances, this.events) = (offers, lastChances, events);
        NewEconomyOffersRemoteConfig Economy() => configs.Get<NewEconomyOffersRemoteConfig>();
        var (rare, epic) = (config.GetOffers(OfferLists.Rotating), config.GetOffers(OfferLists.RotatingHigh));

        Gift = Rewarded("gift-money", static () => TimeSpan.FromHours(2));
        Money = Rewarded("video-money", static () => TimeSpan.FromMinutes(30));
        Gems = Rewarded("video-gems", RestOfGems, () => Economy().IsGemPackEnabled);
        Chest = new(config.GetOfferByID("video-chest")!, most: 1, offers, store, time);
        Rotating = new("rotating", () => games.GlobalGamesWon >= WinsToHighTierOffer ? epic : rare, TimeSpan.FromDays(1), offers, inventory, lastChances, store, time);
        NoAds = new(config.GetOffers(OfferLists.NoAds), offers);
        Upgrade = new([config.GetOfferByID(UpgradeBundle)!], offers);
        timed = [Gift, Money, Gems, Chest, Rotating];

        TimeSpan RestOfGems() => Economy().RvGemPackCooldownMinutes is > 0 and var minutes ? TimeSpan.FromMinutes(minutes) : TimeSpan.FromHours(4);

        RewardedAdOfferProvider Rewarded(string id, Func<TimeSpan> rest, Func<bool>? isOffered = null) =>
            new(config.GetOfferByID(id)!, rest, isOffered ?? (static () => true), offers, store, time);
    }

    /// <summary>Money for a rewarded video: in the store, and more often where the player is short of it.</summary>
    public RewardedAdOfferProvider Gift { get; }
    public RewardedAdOfferProvider Money { get; }

    public RewardedAdOfferProvider Gems { get; }
    public RewardedChargeAdOfferProvider Chest { get; }

    /// <summary>The daily offer.</summary>
    public TemporaryOffersProvider Rotating { get; }

    public NonConsumableOffersProvider Upgrade { get; }
    public NonConsumableOffersProvider NoAds { get; }

    public IEnumerable<RestingOfferProvider> Gifts => timed.OfType<RestingOfferProvider>();

    public void Initialize()
    {
        foreach (var provider in timed) provider.Initialize();
        Upgrade.Initialize();
        NoAds.Initialize();
        offers.OnOfferExecuted += lastChances.RemoveLastChanceOffer;
        offers.OnOfferExecuted += offer =>
        {
            if (offer.Equals(Gift.Offer)) events.Fire(new GiftReceivedEvent());
        };
    }

    public void Tick()
    {
        foreach (var provider in timed) provider.Tick();
    }
}
