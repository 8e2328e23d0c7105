using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Effects;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Controller of the shop tab: sells the event's chests for keys, and the current offer.</summary>
public sealed class SurvivalShop : Component
{
    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalOffersSaveDataManager save = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly CasesManager chests = null!;
    [Inject] private readonly IChestInformation information = null!;
    [Inject] private readonly SurvivalEnergySeller seller = null!;
    [Inject] private readonly OffersConfig catalogue = null!;
    [Inject] private readonly TimeService time = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly SurvivalReports reports = null!;
    [Inject] private readonly Localization texts = null!;

    private SurvivalShopPage View => Object.Require<SurvivalShopPage>();
    private IReadOnlyList<SurvivalShopOfferSetup> Offers => configs.ShopOffer.Setups;
    private SurvivalOffersSaveData Data => save.SaveData;

    /// <summary>Index of the current offer; the first one if there are fewer offers than before.</summary>
    private int OfferIndex => Data.OfferIndex >= 0 && Data.OfferIndex < Offers.Count ? Data.OfferIndex : 0;

    private SurvivalShopOfferSetup Offer => Offers[OfferIndex];
    private long OfferEnd => Data.OfferShowedAt + (long)(Offer.Time * 60);

    protected override void OnCreate()
    {
        foreach (var (view, setup) in View.Cases.Zip(configs.Shop.Setups))
        {
            view.Buy.OnPointerClick += () => Buy(setup);
            view.Info.OnPointerClick += () =>
            {
                information.Show(setup.CaseId);
                reports.Send("shop_open_info", ("OptionId", setup.CaseId));
            };
        }
        View.Offer.Buy.OnPointerClick += () => BuyOffer().Forget();
        Object.Add(new EverySecond(Refresh));
    }

    protected override void OnEnable() =>
        reports.Send("shop_open", ("ActiveOfferId", Offers.Count == 0 ? "None" : Offer.OfferId));

    private void Refresh()
    {
        var keys = (int)inventory.SurvivalKeysWallet.Balance;
        for (var i = 0; i < View.Cases.Count; i++)
        {
            var setup = configs.Shop.Setups.ElementAtOrDefault(i);
            View.Cases[i].Pillar.Active = setup is not null;
            if (setup is not null) View.Cases[i].Show(setup.KeyPrice, keys >= setup.KeyPrice);
        }
        ShowOffer();
    }

    /// <summary>Shows the rotating offer while the player takes part in a round. After a purchase its place stays empty until the next one.</summary>
    private void ShowOffer()
    {
        if (Offers.Count == 0)
        {
            View.Offer.ShowNext(texts.GetTranslation("Survival.Shop.OffersComingSoon"), "");
            return;
        }
        if (controller.State is not EventState.Active)
        {
            View.Offer.ShowNext(texts.GetTranslation("Events.StartsInNonFormat"), texts.FormatTimespanDHM(controller.TimeToNextRound));
            return;
        }
        var now = time.CurrentTimeStamp;
        RotateOffer(now);
        var left = texts.FormatTimespanDHM(TimeSpan.FromSeconds(OfferEnd - now));
        if (Data.IsBought || OfferOf(Offer) is not { Price: ItemPrice price }) View.Offer.ShowNext(texts.GetTranslation("Survival.Shop.OffersComingIn"), left);
        else View.Offer.Show(texts.GetTranslation(Offer.LocalizationName), Offer.EnergyAmount, $"{price.Amount}", left);
    }

    /// <summary>Selects the next offer when the time of the last one is over, or when the clock was set back.</summary>
    private void RotateOffer(long now)
    {
        var isFirst = Data.OfferIndex < 0;
        if (!isFirst && now >= Data.OfferShowedAt && now <= OfferEnd) return;
        (Data.OfferIndex, Data.OfferShowedAt, Data.IsBought) = (isFirst ? 0 : (OfferIndex + 1) % Offers.Count, now, false);
        save.Save();
    }

    /// <summary>The catalogue's offer with the amount of energy from the event's settings.</summary>
    private OfferData? OfferOf(SurvivalShopOfferSetup setup) =>
        catalogue.GetOfferByID(setup.OfferId) is { } offer
            ? new(offer.Id, offer.Price, new ItemReward(Constants.Currencies.SurvivalEnergy, setup.EnergyAmount)) : null;

    private async Task BuyOffer()
    {
        if (controller.State is not EventState.Active || Data.IsBought || OfferOf(Offer) is not { } offer) return;
        TransactionPayload payload = new(Placements.SurvivalShop, $"{Placements.SurvivalShopOptionPrefix}{OfferIndex}");
        if (!await seller.Sell(offer, payload)) return;
        Data.IsBought = true;
        save.Save();
        reports.Send("shop_offer_purch", ("OfferId", offer.Id));
        if (IsRunning) Refresh();
    }

    private void Buy(SrvShopSetup setup)
    {
        TransactionPayload payload = new(Placements.SurvivalShop, $"{Placements.SurvivalShopOptionPrefix}{configs.Shop.Setups.ToList().IndexOf(setup)}");
        if (chests.IsOpening) return;
        var isPaid = inventory.SurvivalKeysWallet.TryRemove(setup.KeyPrice, payload);
        reports.Send("shop_purch", ("OptionId", setup.CaseId), ("Price", $"{setup.KeyPrice}"), ("IsSuccess", $"{isPaid}"));
        if (isPaid) Open(setup, payload);
        else
        {
            sounds.Play("refused");
            View.Keys.GetOrAdd<SwellEffect>().Play();
        }
    }

    private void Open(SrvShopSetup setup, TransactionPayload payload)
    {
        sounds.Play("purchase");
        if (!chests.TryOpenPurchasedCase(setup.CaseId, payload)) inventory.SurvivalKeysWallet.Add(setup.KeyPrice, payload); // refund when no chest was opened
        if (IsRunning) Refresh();
    }
}

public sealed class SurvivalOffersSaveDataManager(DatabaseManager database) : TypedSaveManager<SurvivalOffersSaveData>(database)
{
    protected override string Key => "SurvivalShopOffers";
}

/// <summary>Save data of the current offer: its index, its start, and whether it was bought.</summary>
public sealed class SurvivalOffersSaveData
{
    public int OfferIndex { get; set; } = -1;
    [JsonConverter(typeof(DateText))] public long OfferShowedAt { get; set; }
    public bool IsBought { get; set; }
}
