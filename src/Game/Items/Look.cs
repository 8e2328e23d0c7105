using Farshot.Game.Core;

namespace Farshot.Game.Items;

/// <summary>The models and colours of an item: a row of assets/data/looks.json.</summary>
/// <param name="Part">The item's model.</param>
/// <param name="Palette">The item's colours, a row of assets/data/palettes.json.</param>
/// <param name="Flight">The model of the projectile when this weapon shoots or is thrown.</param>
/// <param name="PressesHair">Whether the item is a hat that flattens the hair.</param>
public sealed record Look(EquipmentSlotType Slot, string Part, string Palette, string? Flight = null, bool PressesHair = false);
