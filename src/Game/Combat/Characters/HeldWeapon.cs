using Farshot.Engine;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Subscription to the weapon that a fighter holds. It moves to the new weapon after a change, until it is disposed.</summary>
public sealed class HeldWeapon : IDisposable
{
    private readonly Action<Weapon> subscribe;
    private readonly Action<Weapon> unsubscribe;
    private readonly WeaponObjectAttribute? held;

    public HeldWeapon(Character fighter, Action<Weapon> subscribe, Action<Weapon> unsubscribe)
    {
        (this.subscribe, this.unsubscribe) = (subscribe, unsubscribe);
        held = fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>();
        if (held is null) return;
        held.OnValueChanged += Change;
        Change(held.Value.Live);
    }

    /// <summary>Null until the fighter has received a weapon.</summary>
    public Weapon? Weapon { get; private set; }

    public void Dispose()
    {
        held?.OnValueChanged -= Change;
        if (Weapon is not null) unsubscribe(Weapon);
        Weapon = null;
    }

    /// <summary>An empty hand keeps the subscription: the old weapon may still have a projectile in the air.</summary>
    private void Change(Weapon? weapon)
    {
        if (weapon is null) return;
        if (Weapon is not null) unsubscribe(Weapon);
        Weapon = weapon;
        subscribe(weapon);
    }
}
