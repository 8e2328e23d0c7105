using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>An offer that rests for a while each time it was taken.</summary>
public sealed class RewardedAdOfferProvider : RestingOfferProvider
{
    private readonly OfferProviderStateStore store;
    private readonly Func<TimeSpan> rest;

    public RewardedAdOfferProvider(OfferData offer, Func<TimeSpan> rest, Func<bool> isOffered, OffersManager offers, OfferProviderStateStore store,
        TimeService time) : base(offer, isOffered, time)
    {
        (this.rest, this.store) = (rest, store);
        if (store.Get(offer.Id) is { } state) RestUntil(state.Expires);
        offers.OnOfferExecuted += HandleOfferExecuted;
    }

    public override bool IsResting => Alarm > Now;

    public override void ResetCooldown()
    {
        store.Set(Offer.Id, null);
        Alarm = null;
        WakeUp();
    }

    protected override void WakeUp()
    {
        Offer.RemoveAttribute<DynamicsTag, OfferExpirationTimeAttribute>();
        RaiseChanged();
    }

    private void HandleOfferExecuted(OfferData offer)
    {
        if (!offer.Equals(Offer)) return;
        store.Set(Offer.Id, new(Now + rest()));
        RestUntil(store.Get(Offer.Id)!.Expires);
        RaiseChanged();
    }

    private void RestUntil(DateTime end)
    {
        if (end <= Now) return;
        Alarm = end;
        Offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(end));
    }
}
