using Farshot.Game.Core.Saving;

namespace Farshot.Game.Shop;

/// <summary>What the player has missed lately, the oldest first. A new player begins with some.</summary>
public sealed class LastChanceOffers(DatabaseManager database, OffersConfig config) : TypedSaveManager<LastChanceOffers.Record>(database)
{
    private const int Count = 3;

    protected override string Key => "LastChanceOffers";

    public IReadOnlyList<OfferData> GetLastChanceOffers() => [.. Ids.Select(config.GetOfferByID).OfType<OfferData>()];

    /// <summary>One that is there already stays where it is.</summary>
    public void AddLastChanceOffer(OfferData offer)
    {
        if (!Ids.Contains(offer.Id)) Set([.. Ids.TakeLast(Count - 1), offer.Id]);
    }

    public void RemoveLastChanceOffer(OfferData offer)
    {
        if (Ids.Contains(offer.Id)) Set([.. Ids.Where(id => id != offer.Id)]);
    }

    private IReadOnlyList<string> Ids => SaveData.Offers ?? [.. config.GetOffers(OfferLists.LastChance).Select(static offer => offer.Id)];

    private void Set(IReadOnlyList<string> ids)
    {
        SaveData.Offers = ids;
        Save();
    }

    public sealed record Record
    {
        public IReadOnlyList<string>? Offers { get; set; }
    }
}
