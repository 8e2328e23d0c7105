using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Weapons;

// What describes a weapon. Under the statics tag of its template: what was authored. Under dynamics and effects: its state.

/// <summary>The id of the item that a weapon object is made for.</summary>
public sealed class ItemAttribute : StringAttribute
{
    public ItemAttribute() { }

    public ItemAttribute(string item) : base(item) { }
}

/// <summary>The impulse that the weapon itself gives; whoever shoots adds his own.</summary>
public sealed class BaseForceAttribute : FloatAttribute
{
    public BaseForceAttribute() { }

    public BaseForceAttribute(float force) : base(force) { }
}

/// <summary>The layer of the fighter's animator that holds this weapon.</summary>
public sealed class AnimatorLayerNameAttribute : StringAttribute
{
    public AnimatorLayerNameAttribute() { }

    public AnimatorLayerNameAttribute(string layer) : base(layer) { }
}

/// <summary>How far a shot may go astray sideways, as a share of its way.</summary>
public sealed class HorizontalProjectileScatterAttribute : FloatAttribute
{
    public HorizontalProjectileScatterAttribute() { }

    public HorizontalProjectileScatterAttribute(float scatter) : base(scatter) { }
}

/// <summary>The sideways scatter of somebody who cannot aim at all.</summary>
public sealed class MaxHorizontalProjectileScatterRange : FloatAttribute
{
    public MaxHorizontalProjectileScatterRange() { }

    public MaxHorizontalProjectileScatterRange(float scatter) : base(scatter) { }
}

/// <summary>How much stronger or weaker than meant a shot may leave.</summary>
public sealed class VerticalProjectileScatterAttribute : FloatAttribute
{
    public VerticalProjectileScatterAttribute() { }

    public VerticalProjectileScatterAttribute(float scatter) : base(scatter) { }
}

/// <summary>Where the next shot leaves from.</summary>
public sealed class ShootPointAttribute : TransformAttribute;

/// <summary>The weapon in a fighter's hand; on an item, its template.</summary>
public sealed class WeaponObjectAttribute : ObjectAttribute<Weapon>;

/// <summary>The projectile in the air.</summary>
public class ProjectileAttribute : ObjectAttribute<Projectile>;

/// <summary>The template of what a weapon's item shoots.</summary>
public sealed class ProjectileBlueprintAttribute : ProjectileAttribute;

/// <summary>The shot in the air will hit, so the camera may follow it.</summary>
public sealed class ShouldFollowEffectAttribute : AttributeKind;

/// <summary>The weapon has left the hand.</summary>
public sealed class HideMeshAttribute : AttributeKind;

/// <summary>Belongs to a duel that the player only hears of.</summary>
public sealed class BackgroundMatchWeaponAttribute : AttributeKind;
