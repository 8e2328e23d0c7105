using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop;

/// <summary>Save data of the one-time offers that the player has taken, by id.</summary>
public sealed class ExecutedOffers(DatabaseManager database) : TypedSaveManager<Dictionary<string, bool>>(database)
{
    protected override string Key => "Offers";
    protected override TypeNameHandling TypeNames => TypeNameHandling.All;
}
