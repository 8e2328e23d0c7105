using Farshot.Game.Core;

namespace Farshot.Game.Items;

/// <summary>How an item looks; a row of assets/data/looks.json.</summary>
/// <param name="Part">Its model.</param>
/// <param name="Palette">Its colours, a row of assets/data/palettes.json.</param>
/// <param name="Flight">The model that flies when this weapon shoots or is thrown.</param>
/// <param name="PressesHair">A hat: hair lies flat below it.</param>
public sealed record Look(EquipmentSlotType Slot, string Part, string Palette, string? Flight = null, bool PressesHair = false);
