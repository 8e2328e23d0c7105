using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Puts a fighter's uniform on him. With the player's and the opponent's kind his health comes with it.</summary>
public class ArmorAttributeHandler : EquipmentAttributeHandler<ArmorAttribute>
{
    private float given;

    /// <summary>The health that the whole equipment gives; null when it is not to be touched.</summary>
    protected virtual int? FindHealth() => null;

    protected override void Apply()
    {
        Components.RenderingComponents?.Wear(EquipmentSlotType.Uniform, CurrentItemData?.Id ?? "");
        UpdateCharacteristics();
    }

    /// <summary>Heals the fighter only when he is given another health than before: who puts on the same uniform again stays hurt.</summary>
    protected void UpdateCharacteristics()
    {
        if (CurrentItemData is null || IsInLesson || FindHealth() is not { } health || health == given) return;
        given = health;
        var attribute = Fighter.GetAttribute<CharacteristicsTag, HealthAttribute>();
        attribute?.SetMaxValue(health);
        attribute?.SetValue(health);
    }
}

public sealed class PlayerArmorAttributeHandler : ArmorAttributeHandler
{
    [Inject] private readonly IHealthService healthService = null!;

    protected override int? FindHealth() => healthService.GetPlayerHealth();
}

public sealed class EnemyArmorAttributeHandler : ArmorAttributeHandler
{
    [Inject] private readonly IHealthService healthService = null!;

    private ArmorUpgradeLevelAttribute? level;

    protected override int? FindHealth() => healthService.GetEnemyHealth();

    protected override void OnEnable()
    {
        level = Fighter.GetAttribute<EquipmentsTag, ArmorUpgradeLevelAttribute>();
        level?.OnValueChanged += ChangeLevel;
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        level?.OnValueChanged -= ChangeLevel;
        base.OnDisable();
    }

    private void ChangeLevel(int to) => UpdateCharacteristics();
}
