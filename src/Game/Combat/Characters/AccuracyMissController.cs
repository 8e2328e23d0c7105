using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Counter of the player's consecutive misses. After several of them it reports now and then that the equipment's accuracy is to blame.</summary>
public sealed class AccuracyMissController : Component
{
    private const int MissesBefore = 3;

    [Inject] private readonly RandomSource random = null!;

    private HeldWeapon? held;
    private int misses;
    private bool wasShownLast;

    /// <summary>Raised with the accuracy of the weapon, in per cent.</summary>
    public event Action<float>? OnAccuracyMiss;

    public event Action? OnShotMissed;

    /// <summary>Raised with the name of the struck object.</summary>
    public event Action<string>? OnHittableHit;

    protected override void OnEnable()
    {
        if (CharacterComponents.GetInstance(this).Character is { } fighter)
            held = new(fighter, weapon => weapon.OnShotEnded += Count, weapon => weapon.OnShotEnded -= Count);
    }

    protected override void OnDisable() => held?.Dispose();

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
        if (wasShownLast) OnAccuracyMiss.Raise(AccuracyOf(held!.Weapon!), this);
    }

    private static float AccuracyOf(Weapon weapon)
    {
        var scatter = weapon.GetAttribute<StaticsTag, HorizontalProjectileScatterAttribute>()?.Value ?? 0;
        var most = weapon.GetAttribute<StaticsTag, MaxHorizontalProjectileScatterRange>()?.Value ?? 0;
        return most > 0 ? 100 - scatter / most * 100 : 100;
    }
}
