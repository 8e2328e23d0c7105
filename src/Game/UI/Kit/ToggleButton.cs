using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>Toggle: each click changes the state. Setting <see cref="IsOn"/> raises no event.</summary>
public sealed class ToggleButton : Button
{
    /// <summary>The switch that holds and displays the state.</summary>
    public required SwitchLook Look { get; set; }

    public bool IsOn { get => Look.IsOn; set => Look.IsOn = value; }

    public event Action<bool>? OnToggleSwitched;

    protected override void OnEnable()
    {
        OnPointerClick += SwitchToggle;
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        OnPointerClick -= SwitchToggle;
        base.OnDisable();
    }

    private void SwitchToggle()
    {
        IsOn = !IsOn;
        OnToggleSwitched.Raise(IsOn, this);
    }
}
