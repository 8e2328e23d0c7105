using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Counts how often the player has missed, and tells him now and then when his equipment is to blame.</summary>
public sealed class AccuracyMissController : Component
{
    private const int MissesBefore = 3;

    [Inject] private readonly RandomSource random = null!;

    private WeaponObjectAttribute? held;
    private Weapon? weapon;
    private int misses;
    private bool wasShownLast;

    /// <summary>Raised with the accuracy of the weapon, in per cent.</summary>
    public event Action<float>? OnAccuracyMiss;

    public event Action? OnShotMissed;

    /// <summary>Raised with the name of what was struck.</summary>
    public event Action<string>? OnHittableHit;

    public void SetWeapon(Weapon? next)
    {
        if (next is null) return;
        Forget();
        weapon = next;
        weapon.OnShotEnded += Count;
    }

    protected override void OnEnable()
    {
        held = CharacterComponents.GetInstance(this).Character?.GetAttribute<DynamicsTag, WeaponObjectAttribute>();
        if (held is null) return;
        held.OnValueChanged += SetWeapon;
        SetWeapon(held.Value.Live);
    }

    protected override void OnDisable()
    {
        held?.OnValueChanged -= SetWeapon;
        Forget();
    }

    private void Forget()
    {
        weapon?.OnShotEnded -= Count;
        weapon = null;
    }

    private void Count(Projectile projectile)
    {
        if (!projectile.IsBelongPlayer) return;
        if (projectile.IsHitDamageable)
        {
            (misses, wasShownLast) = (0, false);
            OnHittableHit.Raise(projectile.HittableName, this);
            return;
        }
        OnShotMissed.Raise(this);
        misses++;
        if (misses < MissesBefore || misses == MissesBefore && random.Range(0, 2) == 0) return;
        wasShownLast = !wasShownLast;
        if (wasShownLast) OnAccuracyMiss.Raise(AccuracyOf(weapon!), this);
    }

    private static float AccuracyOf(Weapon weapon)
    {
        var scatter = weapon.GetAttribute<StaticsTag, HorizontalProjectileScatterAttribute>()?.Value ?? 0;
        var most = weapon.GetAttribute<StaticsTag, MaxHorizontalProjectileScatterRange>()?.Value ?? 0;
        return most > 0 ? 100 - scatter / most * 100 : 100;
    }
}
