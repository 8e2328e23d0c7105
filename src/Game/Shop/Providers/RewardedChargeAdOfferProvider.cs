using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>An offer that can be taken so many times a day; at midnight all are back. It says how many are left.</summary>
public sealed class RewardedChargeAdOfferProvider : RestingOfferProvider
{
    private readonly int most;
    private readonly OfferProviderStateStore store;
    private readonly TimeService time;

    public RewardedChargeAdOfferProvider(OfferData offer, int most, OffersManager offers, OfferProviderStateStore store, TimeService time)
        : base(offer, static () => true, time)
    {
        (this.most, this.store, this.time) = (most, store, time);
        if (store.Get(offer.Id) is { } state && state.Expires > Now) Show(state);
        else Refill();
        offers.OnOfferExecuted += HandleOfferExecuted;
    }

    public int ChargesLeft => Offer.GetAttribute<DynamicsTag, ChargesLeftAttribute>()?.Value ?? 0;

    public override bool IsResting => ChargesLeft == 0;

    /// <summary>The next midnight where the player is.</summary>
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

    private void HandleOfferExecuted(OfferData taken)
    {
        if (taken.Equals(Offer)) Keep(new(Alarm ?? LatestAlarm, ChargesLeft: ChargesLeft - 1));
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
        Offer.RemoveAttribute<DynamicsTag, ChargesLeftAttribute>(); // the settings' maximum may be another than yesterday's
        Offer.AddAttribute<DynamicsTag>(new ChargesLeftAttribute(Math.Clamp(state.ChargesLeft, 0, most), most));
        Offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(state.Expires));
        Alarm = state.Expires;
    }
}
