namespace Farshot.Game.Items;

/// <summary>The equipment that a fighter brings to a duel.</summary>
public sealed record BattleItemsSet(EquipmentData? Weapon, EquipmentData? Glasses, EquipmentData? Uniform);
