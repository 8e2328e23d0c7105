using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Hits;

/// <summary>Hit zone of a fighter's body. It belongs on the object with the zone's collision shape.</summary>
public sealed class DamageReceiver : Component
{
    private EventsManager? events;
    private Func<float>? damageMultiplier;

    /// <summary>The fighter that owns the zone.</summary>
    public IAttributable? Attributable { get; private set; }

    public HealthAttribute? HealthAttribute { get; private set; }

    public float CriticalMultiplier { get; private set; } = 2;

    /// <summary>Depends on the zone: a head takes more damage than a knee.</summary>
    public float DamageMultiplier => damageMultiplier?.Invoke() ?? 1;

    /// <summary>Also stops a shot that passes closely: it is too thick for the gap between the legs, and hair reaches beyond the head's shape.</summary>
    public bool StopsNearShots { get; init; }

    /// <summary>Metres by which curls, a bun or a hat make a head taller; null for other zones.</summary>
    public Func<float>? HairHeight { get; init; }

    /// <summary>False lets projectiles pass: an archer's own arm must not stop the arrow.</summary>
    public bool IsSolid { get; private set; } = true;

    /// <summary>Raised for every hit, with its final damage.</summary>
    public event Action<DamageData>? OnDamageReceived;

    /// <param name="damageMultiplier">Evaluated for every hit, since settings may change.</param>
    public void Init(IAttributable owner, EventsManager? events, float criticalMultiplier, Func<float>? damageMultiplier)
    {
        Attributable = owner;
        this.events = events;
        CriticalMultiplier = criticalMultiplier;
        this.damageMultiplier = damageMultiplier;
        FindHealth();
    }

    public void EnableColliders(bool enable) => IsSolid = enable;

    public void ReceiveDamage(DamageData data)
    {
        if (!IsRunning || IsDestroyed) return;
        Attributable ??= Object.GetInParents<ICharacter>();
        if (data.ContainAttribute<EffectsTag, StunAttribute>()) Attributable?.AddAttribute<EffectsTag, StunAttribute>();
        if (data.ContainAttribute<EffectsTag, HookAttribute>()) Attributable?.AddAttribute<EffectsTag, HookAttribute>();
        var multiplier = data.ContainAttribute<EffectsTag, CriticalDamageAttribute>() ? CriticalMultiplier : DamageMultiplier;
        var damage = data.GetAttribute<DynamicsTag, DamageAttribute>();
        damage?.SetValue(damage.Value * multiplier);
        HealthAttribute?.DecreaseValue(damage?.Value ?? 0);
        OnDamageReceived.Raise(data, this);
        events?.Fire(new DamageMadeEvent(data, this));
    }

    protected override void OnEnable() => FindHealth();

    private void FindHealth() => HealthAttribute ??= Attributable?.GetAttribute<CharacteristicsTag, HealthAttribute>();
}
