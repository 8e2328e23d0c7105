using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Debugging;

/// <summary>Radio button of the debug panel: at most one of its group is on.</summary>
public sealed class DebugRadioButton : Component
{
    public required IReadOnlyList<DebugRadioButton> Group { get; set; }
    public required ButtonLook Look { get; set; }
    public required Action<bool> Switched { get; set; }

    public bool IsOn { get; private set; }

    /// <summary>Changes the state like a click.</summary>
    public void SetValue(bool isOn)
    {
        Show(isOn);
        if (!isOn) return;
        foreach (var other in Group)
            if (other != this) other.Show(false);
    }

    private void Show(bool isOn)
    {
        IsOn = isOn;
        Look.Tone = isOn ? Tone.Green : Tone.Blue;
        Switched(isOn);
    }
}
