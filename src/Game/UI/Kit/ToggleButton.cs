using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>Turns something on and off with each click. Whoever sets <see cref="IsOn"/> himself hears nothing of it.</summary>
public class ToggleButton : Button
{
    public SwitchLook? Look { get; set; }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            if (IsRunning) Show(value);
        }
    }

    public event Action<bool>? OnToggleSwitched;

    protected virtual void Show(bool isOn) => Look?.IsOn = isOn;

    protected override void OnEnable()
    {
        Show(IsOn);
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
