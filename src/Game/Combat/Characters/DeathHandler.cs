using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Base for reactions to the death marker of a fighter.</summary>
public abstract class DeathHandler : Component
{
    private Character? character;

    protected abstract void Die(Character character);

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character;
        character?.Attributes.OnAttributeAdded += Hear;
    }

    protected override void OnDisable()
    {
        character?.Attributes.OnAttributeAdded -= Hear;
    }

    private void Hear(Type tag, IAttribute attribute)
    {
        if (tag == typeof(EffectsTag) && attribute is DeathEffectAttribute) Die(character!);
    }
}
