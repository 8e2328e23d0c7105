using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Marks the held weapon with its owner, and mirrors its projectile in the air to the fighter's attribute.</summary>
public sealed class WeaponObjectAttributeHandler : Component
{
    private HeldWeapon? held;
    private ProjectileAttribute? inTheAir;

    public bool IsPlayerWeapon { get; set; }

    /// <summary>The fighter belongs to a background duel.</summary>
    public bool IsRankedBotWeapon { get; set; }

    public Character Attributable => field ??= CharacterComponents.GetInstance(this).Character!;

    protected override void OnEnable() => held = new(Attributable, Take, Forget);

    protected override void OnDisable() => held?.Dispose();

    private void Take(Weapon weapon)
    {
        if (IsPlayerWeapon) weapon.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
        if (IsRankedBotWeapon) weapon.AddAttribute<DynamicsTag, BackgroundMatchWeaponAttribute>();
        inTheAir = weapon.GetAttribute<DynamicsTag, ProjectileAttribute>();
        inTheAir?.OnValueChanged += Mirror;
    }

    private void Forget(Weapon weapon)
    {
        inTheAir?.OnValueChanged -= Mirror;
        inTheAir = null;
    }

    private void Mirror(Projectile? projectile) => Attributable.GetAttribute<DynamicsTag, ProjectileAttribute>()?.SetValue(projectile);
}
