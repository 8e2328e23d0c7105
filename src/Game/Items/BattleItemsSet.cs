namespace Farshot.Game.Items;

/// <summary>What a fighter brings to a duel.</summary>
public sealed record BattleItemsSet(EquipmentData? Weapon, EquipmentData? Glasses, EquipmentData? Uniform);
