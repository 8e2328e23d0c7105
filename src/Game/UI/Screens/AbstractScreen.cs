using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>A window or a whole page. It arrives and leaves the way its <see cref="Entrance"/> says.</summary>
public abstract class AbstractScreen : UiElement
{
    /// <summary>Lets the screen leave and then hides it. Nothing on it can be touched any more.</summary>
    public void Close() => Entrance.Leave(Object, () => SetContainer(null));
}
