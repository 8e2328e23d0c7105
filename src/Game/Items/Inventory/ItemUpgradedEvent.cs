using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items.Inventory;

/// <summary>A piece of equipment of this kind gets a level or a star.</summary>
public readonly record struct ItemUpgradedEvent(ItemTypeAttribute ItemTypeAttribute);
