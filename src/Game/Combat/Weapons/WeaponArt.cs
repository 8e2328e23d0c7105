using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Adds the templates of the weapon and its projectile to a weapon's item.</summary>
public sealed class WeaponArt(WeaponTemplates templates) : IItemArt
{
    public async Task AddTo(Item item)
    {
        if (!item.ContainAttribute<StaticsTag, WeaponTypeAttribute>()) return;
        WeaponObjectAttribute weapon = new();
        ProjectileBlueprintAttribute projectile = new();
        weapon.SetValue(await templates.BuildWeapon(item.Id));
        projectile.SetValue(await templates.BuildProjectile(item.Id));
        var skill = item.GetAttribute<StaticsTag, CardsUpgradableInfosAttribute>()?.SkillWithChance;
        if (skill is ItemSkill.Electricity) projectile.Value!.AddAttribute<EffectsTag, ElectricityEffectAttribute>();
        if (skill is ItemSkill.Bubbles) projectile.Value!.AddAttribute<EffectsTag, MaidEffectAttribute>();
        item.AddAttribute<StaticsTag>(weapon);
        item.AddAttribute<StaticsTag>(projectile);
    }
}
