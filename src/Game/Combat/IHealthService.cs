using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Combat;

/// <summary>Initial health of the fighters in the current match.</summary>
public interface IHealthService
{
    int GetPlayerHealth();
    int GetEnemyHealth();
}

/// <summary>Health calculation: the sum over all equipped items.</summary>
public sealed class HealthService(CurrentMatch current, InventoryManager inventory, StatService stats) : IHealthService
{
    private const string Health = Constants.Characteristics.HealthBase;

    public int GetPlayerHealth()
    {
        var health = Of(EquipmentSlotType.Uniform) + Of(EquipmentSlotType.Glasses) + Of(current.LevelInfo?.WeaponType ?? EquipmentSlotType.Bow);
        Log.Info($"Player health {health} ");
        return health;
    }

    public int GetEnemyHealth()
    {
        var match = current.LevelInfo;
        var health = Of(match?.EnemyUniformData) + Of(match?.EnemyGlassesData) + Of(match?.EnemyWeaponData);
        Log.Info($"Enemy health {health} ");
        return health;
    }

    private int Of(EquipmentSlotType slot) => stats.GetValueFromEquipment(inventory.GetEquippedItemByType(slot), Health);
    private int Of(EquipmentData? data) => stats.GetValueFromEquipmentData(data, Health);
}
