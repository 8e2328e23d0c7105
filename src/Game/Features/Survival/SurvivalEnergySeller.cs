using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival;

/// <summary>Sells energy for gems, and gives some for a rewarded video with a cooldown.</summary>
public sealed class SurvivalEnergySeller(
    OffersManager offers,
    OfferProviderStateStore store,
    SurvivalConfigsProvider configs,
    IAdvertisementsManager advertisements,
    TimeService time,
    UiManager ui,
    Shortage shortage,
    SoundManager sounds) : IInitialize, ITick
{
    private readonly RewardedAdOfferProvider gift = new(
        new("video-energy", static () => null, () => new ItemReward(Constants.Currencies.SurvivalEnergy, configs.Energy.RvAmount)),
        () => TimeSpan.FromSeconds(configs.Energy.RvDelaySeconds), static () => true, offers, store, time);

    /// <summary>Time until the next rewarded video is available; null when it is available now.</summary>
    public TimeSpan? TimeToGift => gift.IsResting ? gift.Alarm - time.CurrentUtcTime : null;

    public void Initialize() => gift.Initialize();

    public void Tick() => gift.Tick();

    public async Task<bool> TakeGift() =>
        !gift.IsResting && await advertisements.ShowRewarded(Constants.AdPlacements.SurvivalEnergy)
        && await Sell(gift.Offer, new(Placements.SurvivalShop, gift.Offer.Id));

    /// <summary>Executes an offer. A player with too few gems is led to the gem offers.</summary>
    public async Task<bool> Sell(OfferData offer, TransactionPayload payload)
    {
        if (await offers.TryExecuteOffer(offer, payload))
        {
            sounds.Play("purchase");
            return true;
        }
        if (offers.GetPriceStatus(offer) is { IsAvailableToPurchase: false })
        {
            ui.GetUiElement<EnergyOffersScreen>()?.Close();
            ui.GetUiElement<SurvivalLobbyScreen>()?.Close();
            shortage.Tell(CurrencyType.Gems, isShopping: true);
        }
        return false;
    }
}
