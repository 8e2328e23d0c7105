using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>Base of windows and pages that a manager shows. Opening and closing are animated by <see cref="Entrance"/>.</summary>
public abstract class AbstractScreen : UiElement
{
    [field: Inject] private protected UiManager Manager { get; } = null!;

    /// <summary>Plays the closing animation and then hides the screen. Input is disabled at once.</summary>
    public void Close() => Entrance.Leave(Object, Hide, GiveWay);

    /// <summary>Called before the closing animation. Returns whether another screen has been shown in response.</summary>
    private protected virtual bool GiveWay() => false;

    private protected void Hide() => Manager.HideUiElement(this);
}
