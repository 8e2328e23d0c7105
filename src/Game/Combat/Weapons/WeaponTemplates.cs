using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Factory of an item's weapon and its projectile.</summary>
public sealed class WeaponTemplates(Wardrobe wardrobe, AssetCache assets)
{
    private const float MaxScatter = 0.015f; // share of the distance: half a metre at thirty-five; a well-aimed shot must not miss by chance

    /// <summary>Builds the weapon for the joint that the wardrobe names; it needs no offset there.</summary>
    public async Task<Weapon> BuildWeapon(string item)
    {
        var look = wardrobe.Looks[item];
        var art = await Load(look.Part);
        var model = art.Value;
        var palette = wardrobe.PaletteOf("base", look.Palette);
        var kind = look.Slot.ToString(); // "Bow", "Axe" or "Spear"
        SceneObject mesh = new("Mesh");
        if (model.Skeleton is null) mesh.Add(new MeshRenderer { Meshes = model.Meshes, Palette = palette, HasOutline = true });
        else
        {
            mesh.Add(new Figure { Skeleton = model.Skeleton });
            mesh.Add(new FigureRenderer { Meshes = model.Meshes, Palette = palette, HasOutline = true });
            mesh.Add(new BowString());
        }
        Weapon weapon = new() { IsHideWeaponOnShot = look.Slot is not EquipmentSlotType.Bow };
        weapon.AddAttribute<StaticsTag>(new IdAttribute(kind));
        weapon.AddAttribute<StaticsTag>(new ItemAttribute(item));
        weapon.AddAttribute<StaticsTag>(new BaseForceAttribute(BaseForceOf(look.Slot)));
        weapon.AddAttribute<StaticsTag>(new AnimatorLayerNameAttribute($"Combat {kind}"));
        weapon.AddAttribute<StaticsTag>(new MaxHorizontalProjectileScatterRange(MaxScatter));
        weapon.AddAttribute<StaticsTag>(new VerticalProjectileScatterAttribute());
        _ = new SceneObject(kind)
        {
            Components = { weapon, new HideMeshAttributeHandler { MeshObject = mesh } },
            Children = { mesh },
        };
        art.OwnedBy(weapon);
        return weapon;
    }

    public async Task<Projectile> BuildProjectile(string item)
    {
        var look = wardrobe.Looks[item];
        var art = await Load(look.Flight!);
        MeshRenderer renderer = new()
        {
            Meshes = art.Value.Meshes,
            Palette = wardrobe.PaletteOf("base", look.Palette),
            HasOutline = true,
        };
        var projectile = ProjectileTemplates.Build(look.Slot, renderer);
        art.OwnedBy(projectile);
        return projectile;
    }

    /// <summary>
    /// Each kind of weapon requires a different aim: at 35 metres a bow shoots 11 degrees above the horizon, a spear 16 and an axe 21.
    /// With less force than an axe has, the farthest spots would be out of reach.
    /// </summary>
    private static float BaseForceOf(EquipmentSlotType slot) => slot switch
    {
        EquipmentSlotType.Bow => 11,
        EquipmentSlotType.Axe => 3,
        _ => 6,
    };

    private Task<AssetHandle<Model>> Load(string part) => assets.Load<Model>($"models/weapons/{part}.glb");
}
