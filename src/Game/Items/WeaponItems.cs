using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items;

/// <summary>Knows only weapons, and of them only what they are and how they look: enough to shoot.</summary>
public sealed class WeaponItems(Wardrobe wardrobe, WeaponTemplates templates) : IItemAssets
{
    private readonly Dictionary<string, Task<IAttributable?>> items = [];

    public Task<IAttributable?> GetItemWithAssetsAsync(string id)
    {
        if (!items.TryGetValue(id, out var item)) items.Add(id, item = Load(id));
        return item;
    }

    private async Task<IAttributable?> Load(string id)
    {
        if (!wardrobe.Looks.TryGetValue(id, out var look) || look.Flight is null) return null;
        Attributable item = new();
        WeaponObjectAttribute weapon = new();
        ProjectileBlueprintAttribute projectile = new();
        weapon.SetValue(await templates.BuildWeapon(id));
        projectile.SetValue(await templates.BuildProjectile(id));
        item.AddAttribute<StaticsTag>(new IdAttribute(id));
        item.AddAttribute<StaticsTag>(WeaponTypeAttribute.CreateFromSlotType(look.Slot)!);
        item.AddAttribute<StaticsTag>(weapon);
        item.AddAttribute<StaticsTag>(projectile);
        return item;
    }
}
