using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Weapons;

// Attributes of a weapon. Under the statics tag: authored values of the template. Under dynamics and effects: the present state.

/// <summary>Id of the item to which a weapon object belongs.</summary>
public sealed class ItemAttribute : StringAttribute
{
    public ItemAttribute() { }

    public ItemAttribute(string item) : base(item) { }
}

/// <summary>Impulse of the weapon itself; the fighter's is added.</summary>
public sealed class BaseForceAttribute : FloatAttribute
{
    public BaseForceAttribute() { }

    public BaseForceAttribute(float force) : base(force) { }
}

/// <summary>The animator layer for this weapon.</summary>
public sealed class AnimatorLayerNameAttribute : StringAttribute
{
    public AnimatorLayerNameAttribute() { }

    public AnimatorLayerNameAttribute(string layer) : base(layer) { }
}

/// <summary>Maximum sideways deviation of a shot, as a share of its distance.</summary>
public sealed class HorizontalProjectileScatterAttribute : FloatAttribute
{
    public HorizontalProjectileScatterAttribute() { }

    public HorizontalProjectileScatterAttribute(float scatter) : base(scatter) { }
}

/// <summary>Sideways scatter at an accuracy of 0.</summary>
public sealed class MaxHorizontalProjectileScatterRange : FloatAttribute
{
    public MaxHorizontalProjectileScatterRange() { }

    public MaxHorizontalProjectileScatterRange(float scatter) : base(scatter) { }
}

/// <summary>Maximum random deviation of a shot's strength.</summary>
public sealed class VerticalProjectileScatterAttribute : FloatAttribute
{
    public VerticalProjectileScatterAttribute() { }

    public VerticalProjectileScatterAttribute(float scatter) : base(scatter) { }
}

/// <summary>Launch position of the next shot.</summary>
public sealed class ShootPointAttribute : TransformAttribute;

/// <summary>The weapon in a fighter's hand; for an item, the weapon's template.</summary>
public sealed class WeaponObjectAttribute : ObjectAttribute<Weapon>;

/// <summary>The projectile in the air.</summary>
public class ProjectileAttribute : ObjectAttribute<Projectile>;

/// <summary>Template of the projectile of a weapon's item.</summary>
public sealed class ProjectileBlueprintAttribute : ProjectileAttribute;

/// <summary>The shot in the air will hit, so a camera may follow it.</summary>
public sealed class ShouldFollowEffectAttribute : AttributeKind;

/// <summary>The weapon has been thrown.</summary>
public sealed class HideMeshAttribute : AttributeKind;

/// <summary>The weapon belongs to a background duel.</summary>
public sealed class BackgroundMatchWeaponAttribute : AttributeKind;
