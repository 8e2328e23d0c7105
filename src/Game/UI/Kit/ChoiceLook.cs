using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>A click chooses the key among several; it is gold while it is the chosen one.</summary>
public sealed class ChoiceLook : Component
{
    protected override void OnCreate()
    {
        var (button, look) = (Object.Require<Button>(), Object.Require<ButtonLook>());
        button.OnSelected += _ => look.Tone = Tone.Gold;
        button.OnDeselected += _ => look.Tone = Tone.Dusk;
        button.OnPointerClick += button.Select;
        if (button.IsSelected) button.Select();
    }
}
