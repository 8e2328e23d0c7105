using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>A change of an amount in the inventory.</summary>
/// <param name="Balance">The new amount; 1 or 0 for a flag.</param>
/// <param name="Delta">The difference to the amount before.</param>
public readonly record struct ItemChange(string Id, long Balance, long Delta, TransactionPayload Payload);
