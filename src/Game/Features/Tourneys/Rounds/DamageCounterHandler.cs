using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Counts the changes of its fighter's health as hits, and sums up the damage. Healing lowers the sum.</summary>
public sealed class DamageCounterHandler : Component
{
    private HealthAttribute? health;
    private float before;

    /// <summary>The share of health at the start of the round, from 0 to 1.</summary>
    public float StartHealthNorm { get; private set; }
    public float DamageTaken { get; private set; }
    public int HitsTaken { get; private set; }

    public void Activate()
    {
        Forget();
        health = CharacterComponents.GetInstance(this).Character?.GetAttribute<CharacteristicsTag, HealthAttribute>();
        if (health is null) return;
        (before, StartHealthNorm) = (health.Value, health.MaxValue > 0 ? health.Value / health.MaxValue : 0);
        health.OnValueChanged += Count;
    }

    protected override void OnDisable() => Forget();

    private void Forget()
    {
        health?.OnValueChanged -= Count;
        (health, DamageTaken, HitsTaken) = (null, 0, 0);
    }

    private void Count(float now)
    {
        DamageTaken += before - now;
        HitsTaken++;
        before = now;
    }
}
