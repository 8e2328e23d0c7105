using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Reports changes of a fighter's health to its listeners, and marks the fighter as dead when none is left.</summary>
public sealed class HealthAttributeHandler : Component
{
    private Character? character;
    private HealthAttribute? health;

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character;
        health = character?.GetAttribute<CharacteristicsTag, HealthAttribute>();
        health?.OnValueChanged += Change;
    }

    protected override void OnDisable()
    {
        health?.OnValueChanged -= Change;
    }

    private void Change(float value)
    {
        character!.InvokeOnHealthChanged(value, health!.Difference, health.MaxValue);
        if (value <= 0) character.AddAttribute<EffectsTag, DeathEffectAttribute>();
    }
}
