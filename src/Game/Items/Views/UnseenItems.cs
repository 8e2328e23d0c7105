using Farshot.Game.Core.Saving;

namespace Farshot.Game.Items.Views;

/// <summary>What the player has won and not yet seen in his armory.</summary>
public sealed class UnseenItems(DatabaseManager database) : TypedSaveManager<HashSet<string>>(database)
{
    protected override string Key => "UnseenItems";
}
