using Farshot.Game.Items.Views;

namespace Farshot.Game.Menu;

/// <summary>Event: requests navigation to the store.</summary>
/// <param name="Currency">The currency that the player wants to buy; the store scrolls to it.</param>
/// <param name="ScrollToChests">Scrolls to the chests.</param>
public readonly record struct RequestStore(CurrencyType? Currency = null, bool ScrollToChests = false);
