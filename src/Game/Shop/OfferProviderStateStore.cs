using Farshot.Game.Core.Saving;

namespace Farshot.Game.Shop;

/// <summary>
/// Keeps what offers must remember, such as when a gift comes again. The lobby, the store and whoever else has offers share
/// this one record, so that nobody's save takes away what another has kept.
/// </summary>
public sealed class OfferProviderStateStore(DatabaseManager database) : TypedSaveManager<Dictionary<string, string>>(database)
{
    protected override string Key => "MainMenuOffers";

    /// <summary>What a provider has kept under its id, or null.</summary>
    public string? Get(string id) => SaveData.GetValueOrDefault(id);

    /// <summary>A provider without an id has nothing to keep.</summary>
    public void Set(string id, string json)
    {
        if (id.Length == 0 || Get(id) == json) return;
        SaveData[id] = json;
        Save();
    }
}
