using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Providers;

/// <summary>
/// Keeps what providers must remember, such as when a gift comes again. The lobby, the store and whoever else has offers share
/// this one record, so that nobody's save takes away what another has kept.
/// </summary>
public sealed class OfferProviderStateStore(DatabaseManager database) : TypedSaveManager<Dictionary<string, OfferProviderStateStore.State>>(database)
{
    protected override string Key => "MainMenuOffers";

    /// <summary>What a provider has kept under its id, or null.</summary>
    public State? Get(string id) => SaveData.GetValueOrDefault(id);

    public void Set(string id, State? state)
    {
        if (Get(id) == state) return;
        if (state is null) SaveData.Remove(id);
        else SaveData[id] = state;
        Save();
    }

    /// <param name="Expires">When the present offer ends, or when one that rests comes again: in universal time.</param>
    [JsonConverter(typeof(OfferProviderStateText))]
    public sealed record State(DateTime Expires, string OfferId = "", int ChargesLeft = 0);
}
