using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Time;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Shop.Providers;

/// <summary>
/// Provides one of several offers at a time, each for a limited time. The next one follows when it was taken or has expired; missed ones
/// become last-chance offers. Offers that begin with cards of a fully upgraded item are skipped.
/// </summary>
public sealed class TemporaryOffersProvider : TimedOfferProvider
{
    private readonly string id;
    private readonly Func<IReadOnlyList<OfferData>> choices;
    private readonly TimeSpan duration;
    private readonly OffersManager offers;
    private readonly InventoryManager inventory;
    private readonly LastChanceOffers lastChances;
    private readonly OfferProviderStateStore store;
    private OfferData? current;

    /// <param name="choices">Returns the offers for this player, in order.</param>
    public TemporaryOffersProvider(
        string id, Func<IReadOnlyList<OfferData>> choices, TimeSpan duration,
        OffersManager offers, InventoryManager inventory, LastChanceOffers lastChances, OfferProviderStateStore store, TimeService time) : base(offers, time)
    {
        this.id = id;
        this.choices = choices;
        this.duration = duration;
        this.offers = offers;
        this.inventory = inventory;
        this.lastChances = lastChances;
        this.store = store;
        if (store.Get(id) is { } state && choices().FirstOrDefault(offer => offer.Id == state.OfferId) is { } offer) Show(offer, state.Expires);
    }

    private IEnumerable<OfferData> Candidates =>
        choices().Where(offer => offer.Rewards.FirstOrDefault() is not ItemReward first || !inventory.IsItemOnMaxStars(first.ItemId));

    protected override DateTime LatestAlarm => Now + duration;

    /// <summary>The present offer. This call replaces one that can no longer be taken, and starts the time of the first.</summary>
    public override OfferData? GetOfferData()
    {
        if (current is null || Alarm is null || Alarm <= Now || !Candidates.Contains(current) || offers.GetOfferExecution(current)) ChooseNext(isTaken: false);
        return current;
    }

    protected override void WakeUp() => ChooseNext(isTaken: false);

    protected override void MoveAlarm(DateTime alarm)
    {
        Keep(current!, alarm);
        RaiseChanged();
    }

    protected override void HandleOfferExecuted(OfferData offer)
    {
        if (offer.Equals(current)) ChooseNext(isTaken: true);
    }

    private void ChooseNext(bool isTaken)
    {
        var last = current;
        var all = Candidates.ToList();
        var place = last is null ? -1 : all.IndexOf(last);
        // the last offer is repeated only if there is no other
        var next = Enumerable.Range(1, all.Count).Select(step => all[(place + step) % all.Count]).FirstOrDefault(offer => !offers.GetOfferExecution(offer));
        last?.RemoveAttribute<DynamicsTag, OfferExpirationTimeAttribute>();
        if (last is not null && !isTaken && !offers.GetOfferExecution(last)) lastChances.AddLastChanceOffer(last);
        (current, Alarm) = (null, null);
        if (next is not null) Keep(next, LatestAlarm);
        if (last is not null || next is not null) RaiseChanged();
    }

    private void Keep(OfferData offer, DateTime end)
    {
        Show(offer, end);
        store.Set(id, new(end, offer.Id));
    }

    private void Show(OfferData offer, DateTime end)
    {
        (current, Alarm) = (offer, end);
        offer.AddAttribute<DynamicsTag>(new OfferExpirationTimeAttribute(end));
    }
}
