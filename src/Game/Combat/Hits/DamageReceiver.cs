using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Hits;

/// <summary>
/// A part of a fighter's body that hurts when it is struck. It stands on the object that has the part's shape, and makes
/// that object count as a fighter's.
/// </summary>
public sealed class DamageReceiver : Component
{
    private const float LeastLeft = 0.04f; // of all his health

    private EventsManager? events;
    private Func<float>? damageMultiplier;

    /// <summary>Whose part it is.</summary>
    public IAttributable? Attributable { get; private set; }

    public HealthAttribute? HealthAttribute { get; private set; }

    public float CriticalMultiplier { get; private set; } = 2;

    /// <summary>A head hurts more than a knee.</summary>
    public float DamageMultiplier => damageMultiplier?.Invoke() ?? 1;

    /// <summary>False lets projectiles pass: the archer's own arm must not stop his arrow.</summary>
    public bool IsSolid { get; private set; } = true;

    /// <summary>Raised for every hit, with the damage that it really did.</summary>
    public event Action<DamageData>? OnDamageReceived;

    /// <param name="damageMultiplier">Asked at every hit, so that settings may change in between.</param>
    public void Init(IAttributable owner, EventsManager? events, float criticalMultiplier, Func<float>? damageMultiplier)
    {
        (Attributable, this.events, CriticalMultiplier, this.damageMultiplier) = (owner, events, criticalMultiplier, damageMultiplier);
        FindHealth();
    }

    public void EnableColliders(bool enable) => IsSolid = enable;

    /// <summary>A hit that would leave next to nothing takes that as well: no duel is lost to somebody who can hardly stand.</summary>
    public static float Complete(float damage, float health, float max) => health - damage < LeastLeft * max ? MathF.Max(damage, health) : damage;

    public void ReceiveDamage(DamageData data)
    {
        if (!IsRunning || IsDestroyed) return;
        Attributable ??= Object.GetInParents<ICharacter>();
        if (data.ContainAttribute<EffectsTag, StunAttribute>()) Attributable?.AddAttribute<EffectsTag, StunAttribute>();
        if (data.ContainAttribute<EffectsTag, HookAttribute>()) Attributable?.AddAttribute<EffectsTag, HookAttribute>();
        var multiplier = data.ContainAttribute<EffectsTag, CriticalDamageAttribute>() ? CriticalMultiplier : DamageMultiplier;
        var damage = data.GetAttribute<DynamicsTag, DamageAttribute>();
        damage?.SetValue(damage.Value * multiplier);
        if (damage is not null && HealthAttribute is { } health && data.ContainAttribute<DynamicsTag, PlayerBelongAttribute>())
            damage.SetValue(Complete(damage.Value, health.Value, health.MaxValue));
        HealthAttribute?.DecreaseValue(damage?.Value ?? 0);
        OnDamageReceived.Raise(data, this);
        events?.Fire(new DamageMadeEvent(data, this));
    }

    protected override void OnEnable() => FindHealth();

    private void FindHealth() => HealthAttribute ??= Attributable?.GetAttribute<CharacteristicsTag, HealthAttribute>();
}
