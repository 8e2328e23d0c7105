using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Tabbed;

/// <summary>A tab of a <see cref="TabbedScreen"/>: its visual state and its buttons.</summary>
public sealed class TabbedScreenTabView : Component
{
    public required TabLook Look { get; set; }
    public required Image Icon { get; set; }

    /// <summary>Covers the icon while the page is locked.</summary>
    public required SceneObject Lock { get; set; }

    /// <summary>Buttons that open the page.</summary>
    public List<Button> TabButtons { get; set; } = [];

    public event Action? OnTabClicked;

    public void SetState(bool isOpen) => Look.IsOpen = isOpen;

    public void SetLocked(bool isLocked)
    {
        Lock.Active = isLocked;
        Icon.Alpha = isLocked ? 0.35f : 1;
    }

    protected override void OnCreate()
    {
        foreach (var button in TabButtons) button.OnPointerClick += () => OnTabClicked.Raise(this);
    }
}
