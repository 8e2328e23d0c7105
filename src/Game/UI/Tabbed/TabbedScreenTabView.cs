using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Tabbed;

/// <summary>One tab of a <see cref="TabbedScreen"/>: how it looks while its page is open, and what opens it.</summary>
public class TabbedScreenTabView : Component
{
    /// <summary>Seen while the page is closed.</summary>
    public List<SceneObject> DisabledState { get; set; } = [];

    /// <summary>Seen while the page is open.</summary>
    public List<SceneObject> EnabledState { get; set; } = [];

    public TabLook? Look { get; set; }

    /// <summary>All these buttons open the page.</summary>
    public List<Button> TabButtons { get; set; } = [];

    public event Action? OnTabClicked;

    public void SetState(bool isOpen)
    {
        foreach (var part in DisabledState) part.Active = !isOpen;
        foreach (var part in EnabledState) part.Active = isOpen;
        Look?.IsOpen = isOpen;
    }

    /// <summary>Shows that the page cannot be opened now.</summary>
    public virtual void SetLocked(bool isLocked) { }

    protected override void OnCreate()
    {
        foreach (var button in TabButtons) button.OnPointerClick += () => OnTabClicked.Raise(this);
    }
}
