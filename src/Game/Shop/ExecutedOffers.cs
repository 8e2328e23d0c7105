using Farshot.Game.Core.Saving;

namespace Farshot.Game.Shop;

/// <summary>The offers of which there is one for each player, and which he has taken: by their ids.</summary>
public sealed class ExecutedOffers(DatabaseManager database) : TypedSaveManager<Dictionary<string, bool>>(database)
{
    protected override string Key => "Offers";
}
