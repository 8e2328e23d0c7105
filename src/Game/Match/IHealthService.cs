using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Match;

/// <summary>Knows what the fighters of the next match can take.</summary>
public interface IHealthService
{
    int GetPlayerHealth();
    int GetEnemyHealth();
}

/// <summary>Everything that a fighter wears and holds adds to his health.</summary>
public sealed class HealthService(ITournamentsManager ladder, InventoryManager inventory, StatService stats) : IHealthService
{
    private const string Health = Constants.Characteristics.HealthBase;

    public int GetPlayerHealth() => Of(EquipmentSlotType.Uniform) + Of(EquipmentSlotType.Glasses) + Of(ladder.TemporaryLevelInfo?.WeaponType ?? EquipmentSlotType.Bow);

    public int GetEnemyHealth() => ladder.TemporaryLevelInfo is not { } match ? 0
        : stats.GetValueFromEquipmentData(match.EnemyUniformData, Health)
        + stats.GetValueFromEquipmentData(match.EnemyGlassesData, Health)
        + stats.GetValueFromEquipmentData(match.EnemyWeaponData, Health);

    private int Of(EquipmentSlotType slot) => stats.GetValueFromEquipment(inventory.GetEquippedItemByType(slot), Health);
}
