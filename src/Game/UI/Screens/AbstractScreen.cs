using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>A window or a whole page. It arrives and leaves the way its <see cref="Entrance"/> says.</summary>
public abstract class AbstractScreen : UiElement
{
    [field: Inject] private protected UiManager Manager { get; } = null!;

    /// <summary>Lets the screen leave and then hides it, with all its parts. Nothing on it can be touched any more.</summary>
    public void Close() => Entrance.Leave(Object, Hide, GiveWay);

    /// <summary>The screen is about to leave. True when another one has been shown in answer to that.</summary>
    private protected virtual bool GiveWay() => false;

    private protected void Hide() => Manager.HideUiElement(this);
}
