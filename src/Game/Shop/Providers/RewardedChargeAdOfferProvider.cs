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

    private void HandleOfferExecuted(OfferData taken)
    {
        if (!taken.Equals(Offer)) return;
        OfferProviderStateStore.State state = new(Alarm ?? NextMidnight, ChargesLeft: ChargesLeft - 1);
        store.Set(Offer.Id, state);
        Show(state);
        RaiseChanged();
    }

    private void Refill() => Show(new(NextMidnight, ChargesLeft: most));

    private void Show(OfferProviderStateStore.State state)
    {
        Offer.RemoveAttribute<DynamicsTag, ChargesLeftAttribute>(); // the settings' maximum may be another than yesterday's
        Offer.AddAttribute<DynamicsTag>(new ChargesLeftAttribute(Math.Clamp(state.ChargesLeft, 0, most), most));
        Offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(state.Expires));
        Alarm = state.Expires;
    }

    /// <summary>Where the player is.</summary>
    private DateTime NextMidnight => TimeUtility.ToUtc(time.CurrentTime.Date.AddDays(1), time.TimeZone);
}
