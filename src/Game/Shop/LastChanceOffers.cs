using System.Text;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Shop;

/// <summary>Save data of recently missed offers, the oldest first, as a list of ids. New players start with a default list.</summary>
public sealed class LastChanceOffers(DatabaseManager database, OffersConfig config) : IDatabaseClientString
{
    private const string Key = "LastChanceOffers";
    private const int Count = 3;

    private IReadOnlyList<string>? ids;

    string IDatabaseClient.Id => nameof(LastChanceOffers);
    string IDatabaseClient.DatabaseKey => Key;

    private IReadOnlyList<string> Ids => ids ??= database.Receive(Key, Read) ?? Default;
    private IReadOnlyList<string> Default => [.. config.GetOffers(OfferLists.LastChance).Select(static offer => offer.Id)];

    public IReadOnlyList<OfferData> GetLastChanceOffers() => [.. Ids.Select(config.GetOfferByID).OfType<OfferData>()];

    /// <summary>Replaces the oldest offer of a full list; a longer default list keeps its length. Does not move an offer that is already in it.</summary>
    public void AddLastChanceOffer(OfferData offer)
    {
        if (!Ids.Contains(offer.Id)) Set([.. Ids.Skip(Ids.Count < Count ? 0 : 1), offer.Id]);
    }

    public void RemoveLastChanceOffer(OfferData offer)
    {
        if (Ids.Contains(offer.Id)) Set([.. Ids.Where(id => id != offer.Id)]);
    }

    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(Ids, new JsonSerializerSettings { TypeNameHandling = TypeNameHandling.All });

    private void Set(IReadOnlyList<string> changed)
    {
        ids = changed;
        database.Provide(this);
    }

    /// <summary>Earlier versions saved an object that contains the list, or no list while no offer had been missed.</summary>
    private IReadOnlyList<string> Read(byte[] bytes)
    {
        var text = Encoding.UTF8.GetString(bytes);
        return SavedJson.Read<JToken>(text) is JObject record && record["$values"] is null
            ? record["Offers"]?.ToObject<List<string>>() ?? Default : SavedJson.ReadTexts(text);
    }
}
