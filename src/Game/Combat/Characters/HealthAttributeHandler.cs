using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Reports changes of a fighter's health to its listeners, and marks the fighter as dead when none is left.</summary>
public sealed class HealthAttributeHandler : Component
{
    private Character? character;
    private HealthAttribute? health;
    private float before;

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character;
        health = character?.GetAttribute<CharacteristicsTag, HealthAttribute>();
        if (health is null) return;
        before = health.Value;
        health.OnValueChanged += Change;
    }

    protected override void OnDisable()
    {
        health?.OnValueChanged -= Change;
    }

    private void Change(float value)
    {
        var difference = value - before;
        before = value;
        character!.InvokeOnHealthChanged(value, difference, health!.MaxValue);
        if (value <= 0) character.AddAttribute<EffectsTag, DeathEffectAttribute>();
    }
}
