using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies the uniform slot to a fighter. The derived handlers of the player and the opponent also set the health.</summary>
public class ArmorAttributeHandler : EquipmentAttributeHandler<ArmorAttribute>
{
    /// <summary>Health from the whole equipment; null leaves the fighter's health unchanged.</summary>
    protected virtual int? FindHealth() => null;

    protected override void Apply()
    {
        Components.RenderingComponents?.Wear(EquipmentSlotType.Uniform, CurrentItemData?.Id ?? "");
        UpdateCharacteristics();
    }

    protected void UpdateCharacteristics()
    {
        if (CurrentItemData is null || IsInLesson || FindHealth() is not { } health) return;
        var attribute = Fighter.GetAttribute<CharacteristicsTag, HealthAttribute>();
        attribute?.SetMaxValue(health);
        attribute?.SetValue(health);
    }
}

public sealed class PlayerArmorAttributeHandler : ArmorAttributeHandler
{
    [Inject] private readonly IHealthService healthService = null!;
    [Inject] private readonly InventoryManager inventory = null!;

    protected override int? FindHealth() =>
        inventory.GetEquippedItemByType(EquipmentSlotType.Uniform) is null ? null : healthService.GetPlayerHealth();
}

public sealed class EnemyArmorAttributeHandler : ArmorAttributeHandler
{
    [Inject] private readonly IHealthService healthService = null!;

    protected override int? FindHealth() => healthService.GetEnemyHealth();

    protected override void OnEnable()
    {
        Follow<ArmorUpgradeLevelAttribute, int>(_ => UpdateCharacteristics());
        base.OnEnable();
    }
}
