using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>The player has got or given something.</summary>
/// <param name="Balance">How many there are now; 1 or 0 for a flag.</param>
/// <param name="Delta">How many more than before.</param>
public readonly record struct ItemChange(string Id, long Balance, long Delta, TransactionPayload Payload);
