using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>Turns something on and off with each click. Whoever sets <see cref="IsOn"/> himself hears nothing of it.</summary>
public sealed class ToggleButton : Button
{
    public required SwitchLook Look { get; set; }

    [NotAuthored] public bool IsOn { get => Look.IsOn; set => Look.IsOn = value; }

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
