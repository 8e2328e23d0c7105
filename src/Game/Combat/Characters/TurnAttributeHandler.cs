using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Forwards the start and the end of a fighter's turn to its controller.</summary>
public sealed class TurnAttributeHandler : Component
{
    private IAttributable? attributable;
    private ICharacterController? controller;

    protected override void OnEnable()
    {
        var fighter = CharacterComponents.GetInstance(this);
        (attributable, controller) = (fighter.Character, fighter.Get<ICharacterController>());
        if (attributable is null) return;
        attributable.Attributes.OnAttributeAdded += Start;
        attributable.Attributes.OnAttributeRemoved += End;
    }

    protected override void OnDisable()
    {
        if (attributable is null) return;
        attributable.Attributes.OnAttributeAdded -= Start;
        attributable.Attributes.OnAttributeRemoved -= End;
    }

    private void Start(Type tag, IAttribute attribute)
    {
        if (tag == typeof(EffectsTag) && attribute is TurnEffectAttribute) controller?.StartTurn();
    }

    private void End(Type tag, IAttribute attribute)
    {
        if (tag == typeof(EffectsTag) && attribute is TurnEffectAttribute) controller?.EndTurn();
    }
}
