using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// Base of elements on a layer of the interface. Adding it to a layer's container shows it, removing it hides it. A hidden
/// element is disabled until it is shown again or disposed.
/// </summary>
public abstract class UiElement : Interactable, IDisposable
{
    /// <summary>The container that shows the element; null while it is hidden.</summary>
    public UiContainer? Container { get; private set; }

    public bool HasContainer => Container.Live is not null;

    /// <summary>Raised when the element was shown, hidden, or moved to another layer.</summary>
    public event Action<UiElement>? OnContainerChanged;

    /// <summary>Shows the element on top of a layer, or hides it.</summary>
    public void SetContainer(UiContainer? container)
    {
        if (IsDestroyed || container == Container && container is not null) return;
        Container?.Forget(this);
        Container = container;
        container?.Enlist(this);
        Object.MoveTo(container?.Object ?? World.Persistent, keepWorldPlace: false);
        Object.Active = container is not null;
        OnContainerChanged.Raise(this, this);
    }

    public void Dispose() => Object.Destroy();

    protected override void OnDestroy()
    {
        if (Container is null) return;
        Container.Forget(this);
        Container = null;
        OnContainerChanged.Raise(this, this);
    }
}
