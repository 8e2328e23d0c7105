using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>Provides an offer with a number of charges a day, refilled at midnight. The remaining charges are an attribute of the offer.</summary>
public sealed class RewardedChargeAdOfferProvider : RestingOfferProvider
{
    private readonly int most;
    private readonly OfferProviderStateStore store;
    private readonly TimeService time;

    public RewardedChargeAdOfferProvider(OfferData offer, int most, OffersManager offers, OfferProviderStateStore store, TimeService time)
        : base(offer, static () => true, offers, time)
    {
        (this.most, this.store, this.time) = (most, store, time);
        if (store.Get(offer.Id) is { } state && state.Expires > Now) Show(state);
        else Refill();
    }

    public int ChargesLeft => Offer.GetAttribute<DynamicsTag, ChargesLeftAttribute>()?.Value ?? 0;

    public override bool IsResting => ChargesLeft == 0;

    /// <summary>The next midnight in the player's time zone.</summary>
    protected override DateTime LatestAlarm => TimeUtility.ToUtc(time.CurrentTime.Date.AddDays(1), time.TimeZone);

    public override void ResetCooldown()
    {
        store.Set(Offer.Id, null);
        WakeUp();
    }

    protected override void WakeUp()
    {
        Refill();
        RaiseChanged();
    }

    protected override void MoveAlarm(DateTime alarm) => Keep(new(alarm, ChargesLeft: ChargesLeft));

    protected override void HandleOfferExecuted(OfferData offer)
    {
        if (offer.Equals(Offer)) Keep(new(Alarm ?? LatestAlarm, ChargesLeft: ChargesLeft - 1));
    }

    private void Keep(OfferProviderStateStore.State state)
    {
        store.Set(Offer.Id, state);
        Show(state);
        RaiseChanged();
    }

    private void Refill() => Show(new(LatestAlarm, ChargesLeft: most));

    private void Show(OfferProviderStateStore.State state)
    {
        Offer.RemoveAttribute<DynamicsTag, ChargesLeftAttribute>(); // the maximum may have changed since yesterday
        Offer.AddAttribute<DynamicsTag>(new ChargesLeftAttribute(Math.Clamp(state.ChargesLeft, 0, most), most));
        Offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(state.Expires));
        Alarm = state.Expires;
    }
}
