using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>The theme of a kind of offer: colour of the awning, landscape behind the contents, and a sentence.</summary>
/// <param name="Text">The key of the sentence.</param>
public sealed record OfferLook(Tone Tone, OfferScenery Scenery, string Text)
{
    private static readonly OfferLook Starter = new(Tone.Green, new OfferScenery.Range(), "Offer.Text.Starter");
    private static readonly OfferLook Epic = new(Tone.Violet, new OfferScenery.Storm(), "Offer.Text.Epic");
    private static readonly OfferLook Chests = new(Tone.Dusk, new OfferScenery.Cave(), "Offer.Text.Chests");
    private static readonly OfferLook Upgrade = new(Tone.Gold, new OfferScenery.Rise(), "Offer.Text.Upgrade");
    private static readonly OfferLook NoAds = new(Tone.Blue, new OfferScenery.Sea(), "Offer.Text.NoAds");
    private static readonly OfferLook Bargain = new(Tone.Red, new OfferScenery.Market(), "Offer.Text.Bargain");

    public static OfferLook Of(OfferData offer) => offer.Kind switch
    {
        StarterPackOfferTypeAttribute => Starter,
        UpgradeOfferTypeAttribute => Upgrade,
        NoAdsOfferTypeAttribute => NoAds,
        EpicOfferTypeAttribute => offer.Rewards.First() is CaseReward or CasesGroupReward ? Chests : Epic,
        _ => Bargain,
    };
}
