using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>A window or a whole page. It arrives and leaves the way its <see cref="Entrance"/> says.</summary>
public abstract class AbstractScreen : UiElement
{
    [Inject] private readonly UiManager manager = null!;

    /// <summary>Lets the screen leave and then hides it, with all its parts. Nothing on it can be touched any more.</summary>
    public void Close() => Entrance.Leave(Object, Hide);

    private protected void Hide() => manager.HideUiElement(this);
}
