using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Lets a fighter die who is marked as dead.</summary>
public sealed class DeathEffectAttributeHandler : Component
{
    private Character? character;

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character;
        if (character is not null) character.Attributes.OnAttributeAdded += Hear;
    }

    protected override void OnDisable()
    {
        if (character is not null) character.Attributes.OnAttributeAdded -= Hear;
    }

    private void Hear(Type tag, IAttribute attribute)
    {
        if (tag == typeof(EffectsTag) && attribute is DeathEffectAttribute) character!.Die();
    }
}
