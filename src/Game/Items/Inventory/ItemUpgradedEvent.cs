using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items.Inventory;

/// <summary>Event: a piece of equipment of this kind got a level or a star.</summary>
public readonly record struct ItemUpgradedEvent(ItemTypeAttribute ItemTypeAttribute);
