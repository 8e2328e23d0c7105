using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Calculator of the combat power, a single number for the strength of equipment.</summary>
public sealed class ItemsCombatHelper(
    ItemsManager items, InventoryManager inventory, StatService stats, RemoteConfigsManager settings, EquipmentProvider equipment)
{
    private bool IsPowerByProgression => settings.Get<LevelProgressionPowerConfig>().IsEnabled;

    /// <summary>The player's power with a weapon type.</summary>
    public int CalculatePlayerCombatPower(EquipmentSlotType weaponSlot) => CalculateCombatPower(GetPlayerBattleItems(weaponSlot), isPlayer: true);

    /// <summary>The opponent's power in a prepared match.</summary>
    public int CalculateEnemyCombatPower(TemporaryLevelInfo match) => CalculateCombatPower(GetEnemyBattleItems(match), isPlayer: false);

    public int CalculateCombatPower(BattleItemsSet set, bool isPlayer) =>
        GetCombatPower(set.Weapon, isPlayer) + GetCombatPower(set.Glasses, isPlayer) + GetCombatPower(set.Uniform, isPlayer);

    /// <summary>The opponent's items in a match.</summary>
    public BattleItemsSet GetEnemyBattleItems(TemporaryLevelInfo match) => new(match.EnemyWeaponData, match.EnemyGlassesData, match.EnemyUniformData);

    /// <summary>The player's items in a match with a weapon type.</summary>
    public BattleItemsSet GetPlayerBattleItems(EquipmentSlotType weaponSlot)
    {
        return new(Find(weaponSlot), Find(EquipmentSlotType.Glasses), Find(EquipmentSlotType.Uniform));

        EquipmentData? Find(EquipmentSlotType slot) => equipment.GetPlayerEquipment(slot) ?? (IsPowerByProgression ? GetBestInventoryItem(slot) : null);
    }

    /// <summary>The strongest item that the player owns for a slot; the first one of equals.</summary>
    public EquipmentData? GetBestInventoryItem(EquipmentSlotType slot) => inventory.GetItems()
        .Where(item => item.SlotType == slot && GetCombatPower(item.Id, item.Level, item.Stars) > 0)
        .MaxBy(item => GetCombatPower(item.Id, item.Level, item.Stars)) is { } best ? new(best.Id, best.Level, best.Stars) : null;

    /// <summary>For the player's own items the level and stars of the inventory count, not those of the data.</summary>
    public int GetCombatPower(EquipmentData? item, bool isPlayer) => item switch
    {
        null => 0,
        _ when isPlayer => GetPlayerCombatPower(item.ItemId),
        _ => GetCombatPower(item.ItemId, item.UpgradeLevel, IsPowerByProgression ? item.Stars : 0),
    };

    /// <summary>The power of an item with the player's level and stars; that of a new item if the player does not own it.</summary>
    public int GetPlayerCombatPower(string id) => GetCombatPower(id, inventory.GetItemLevel(id), inventory.GetItem(id)?.Stars ?? 0);

    public int GetCombatPower(string id, int level, int stars)
    {
        if (items.GetItem(id) is { } item) return stats.GetValueAtStarLevel(item, Constants.Characteristics.CombatPower, level, stars);
        Log.Warning($"[ItemsCombatHelper] Item not found: {id}, returning 0 power");
        return 0;
    }
}
