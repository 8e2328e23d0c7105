using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Providers;

/// <summary>
/// Save data of all offer providers, such as the end of a cooldown. They share this one record, so that no provider overwrites
/// the state of another.
/// </summary>
public sealed class OfferProviderStateStore(DatabaseManager database) : TypedSaveManager<Dictionary<string, OfferProviderStateStore.State>>(database)
{
    protected override string Key => "MainMenuOffers";
    protected override TypeNameHandling TypeNames => TypeNameHandling.All;

    /// <summary>The saved state of a provider; null for none.</summary>
    public State? Get(string id) => SaveData.GetValueOrDefault(id);

    public void Set(string id, State? state)
    {
        if (Get(id) == state) return;
        if (state is null) SaveData.Remove(id);
        else SaveData[id] = state;
        Save();
    }

    /// <param name="Expires">The end of the present offer or cooldown, in UTC.</param>
    [JsonConverter(typeof(OfferProviderStateText))]
    public sealed record State(DateTime Expires, string OfferId = "", int ChargesLeft = 0);
}
