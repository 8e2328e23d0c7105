using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies the weapon slot: creates the weapon in the fighter's hand.</summary>
public class WeaponAttributeHandler : EquipmentAttributeHandler<WeaponAttribute>
{
    public Weapon? WeaponInstance { get; private set; }

    private WeaponObjectAttribute? Held => Fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>();

    /// <summary>Sets the damage and the scatter of the weapon.</summary>
    protected virtual void UpdateCharacteristics(Weapon weapon) { }

    protected override void Apply()
    {
        Held?.Value.Live?.Object.Destroy();
        Components.Get<AnimationsController>()?.SetValue("Weapon", (int)(CurrentItemData?.SlotType ?? 0)); // selects the stance
        WeaponInstance = CurrentItemData?.GetAttribute<StaticsTag, WeaponObjectAttribute>()?.Value?.Object.Clone().Require<Weapon>();
        if (WeaponInstance is not { } weapon) return;
        weapon.Object.Add(new Socket { Joint = CurrentItemData!.SlotType is EquipmentSlotType.Bow ? "prop.L" : "prop.R", IsLong = true });
        var fighter = Components.Get<Figure>()!.Object;
        foreach (var part in weapon.Object.Tree()) part.Layer = fighter.Layer; // visible to the same cameras
        fighter.Children.Add(weapon.Object);
        UpdateCharacteristics(weapon);
        Held?.SetValue(weapon);
    }

    protected void Refresh()
    {
        if (WeaponInstance.Live is { } weapon) UpdateCharacteristics(weapon);
    }

    protected static void SetScatter(Weapon weapon, float scatter) =>
        weapon.AddAttribute<StaticsTag>(new HorizontalProjectileScatterAttribute(scatter));
}

/// <summary>Weapon handler of fighters that are only looked at: shows an axe from the side.</summary>
public sealed class PreviewWeaponAttributeHandler : WeaponAttributeHandler
{
    protected override void UpdateCharacteristics(Weapon weapon)
    {
        if (CurrentItemData!.SlotType is EquipmentSlotType.Axe) weapon.Object.Children[0].Transform.Rotation = Turn.ByAngles(0, FighterPreviews.ToSide, 0);
    }
}

/// <summary>Weapon handler of the player's fighter. The accuracy of the glasses determines the scatter.</summary>
public sealed class PlayerWeaponAttributeHandler : WeaponAttributeHandler
{
    private const float ScatterWithoutGlasses = 0.4f;

    [Inject] private readonly IDamageService damageService = null!;
    [Inject] private readonly StatService stats = null!;
    [Inject] private readonly ItemsManager items = null!;

    private HelmetAttribute? glasses;

    protected override void OnEnable()
    {
        glasses = Follow<HelmetAttribute, string>(_ => Refresh());
        base.OnEnable();
    }

    protected override void UpdateCharacteristics(Weapon weapon)
    {
        var id = CurrentItemData!.Id;
        weapon.SetDamage(damageService.GetPlayerDamage(id));
        if (CurrentItemData.ContainAttribute<EffectsTag, StunAttribute>())
            weapon.SetSkillChance(stats.GetLegacyCharacteristicValue(id, Constants.Characteristics.SkillChance));
        var most = weapon.GetAttribute<StaticsTag, MaxHorizontalProjectileScatterRange>()?.Value ?? 0;
        SetScatter(weapon, most * (items.GetItem(glasses?.Value) is { } worn
            ? (100 - stats.GetLegacyCharacteristicValue(worn.Id, Constants.Characteristics.Accuracy)) / 100f
            : ScatterWithoutGlasses));
    }
}

/// <summary>Weapon handler of opponents. Their misses are decided before the shot, so by default the weapon has no scatter of its own.</summary>
public sealed class EnemyWeaponAttributeHandler : WeaponAttributeHandler
{
    [Inject] private readonly IDamageService damageService = null!;

    /// <summary>In per cent; the rest is the share of <see cref="MaxHorizontalScatter"/>.</summary>
    public float Accuracy { get; set; }

    public float MaxHorizontalScatter { get; set; }

    protected override void OnEnable()
    {
        Follow<WeaponUpgradeLevelAttribute, int>(_ => Refresh());
        base.OnEnable();
    }

    protected override void UpdateCharacteristics(Weapon weapon)
    {
        if (!IsInLesson) weapon.SetDamage(damageService.GetEnemyDamage());
        SetScatter(weapon, IsInLesson ? 0 : (100 - Accuracy) / 100 * MaxHorizontalScatter);
    }
}
