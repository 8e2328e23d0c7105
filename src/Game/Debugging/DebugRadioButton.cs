using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Debugging;

/// <summary>One of several buttons of which at most one is on.</summary>
public sealed class DebugRadioButton : Component
{
    public required IReadOnlyList<DebugRadioButton> Group { get; set; }
    public required ButtonLook Look { get; set; }
    public required Action<bool> Switched { get; set; }

    public bool IsOn { get; private set; }

    /// <summary>Does what a touch does.</summary>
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
