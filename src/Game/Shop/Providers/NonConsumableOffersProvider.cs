namespace Farshot.Game.Shop.Providers;

/// <summary>Provides the first of several one-time offers that the player has not taken yet.</summary>
public sealed class NonConsumableOffersProvider : MainMenuOfferProvider
{
    private readonly IReadOnlyList<OfferData> choices;
    private readonly OffersManager offers;

    public NonConsumableOffersProvider(IReadOnlyList<OfferData> choices, OffersManager offers) : base(offers) =>
        (this.choices, this.offers) = (choices, offers);

    public override OfferData? GetOfferData() => choices.FirstOrDefault(offer => !offers.GetOfferExecution(offer));

    protected override void HandleOfferExecuted(OfferData offer)
    {
        if (choices.Contains(offer) || offer.Kind is NoAdsOfferTypeAttribute) RaiseChanged(); // one removal of advertisements ends the sale of all
    }
}
