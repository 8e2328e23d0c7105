using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Customization;

/// <summary>Applies one choice, an attribute under the customization tag, to the figure on which it stands.</summary>
/// <typeparam name="T">The kind of choice.</typeparam>
public abstract class CustomizationAttributeHandler<T> : Component where T : StringAttribute
{
    private T? choice;

    protected CharacterComponents Components => field ??= CharacterComponents.GetInstance(this);

    protected abstract void Apply(string chosen);

    protected override void OnEnable()
    {
        choice = Components.Character?.GetAttribute<CustomizationTag, T>();
        if (choice is null) return;
        choice.OnValueChanged += Apply;
        Apply(choice.Value);
    }

    protected override void OnDisable()
    {
        if (choice is not null) choice.OnValueChanged -= Apply;
    }
}
