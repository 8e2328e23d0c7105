using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>Provides an offer with a cooldown after each use.</summary>
public sealed class RewardedAdOfferProvider : RestingOfferProvider
{
    private readonly OfferProviderStateStore store;
    private readonly Func<TimeSpan> rest;

    public RewardedAdOfferProvider(OfferData offer, Func<TimeSpan> rest, Func<bool> isOffered, OffersManager offers, OfferProviderStateStore store,
        TimeService time) : base(offer, isOffered, offers, time)
    {
        (this.rest, this.store) = (rest, store);
        if (store.Get(offer.Id) is { } state) RestUntil(state.Expires);
    }

    public override bool IsResting => Alarm > Now;

    protected override DateTime LatestAlarm => Now + rest();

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

    protected override void MoveAlarm(DateTime alarm)
    {
        store.Set(Offer.Id, new(alarm));
        RestUntil(alarm);
        RaiseChanged();
    }

    protected override void HandleOfferExecuted(OfferData offer)
    {
        if (!offer.Equals(Offer)) return;
        MoveAlarm(LatestAlarm);
    }

    private void RestUntil(DateTime end)
    {
        if (end <= Now) return;
        Alarm = end;
        Offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(end));
    }
}
