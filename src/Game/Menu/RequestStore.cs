using Farshot.Game.Items.Views;

namespace Farshot.Game.Menu;

/// <summary>Asks the main menu for the store.</summary>
/// <param name="Currency">What the player wants to buy; the store shows that part of itself.</param>
/// <param name="ScrollToGifts">Shows the free gifts.</param>
public readonly record struct RequestStore(CurrencyType? Currency = null, bool ScrollToGifts = false);
