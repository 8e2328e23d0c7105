using Farshot.Game.Core.Saving;

namespace Farshot.Game.Items.Views;

/// <summary>Save data of the new items that the player has not seen in the armory yet.</summary>
public sealed class UnseenItems(DatabaseManager database) : TypedSaveManager<HashSet<string>>(database)
{
    protected override string Key => "UnseenItems";
}
