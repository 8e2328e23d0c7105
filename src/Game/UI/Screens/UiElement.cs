using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// Something that is shown on a layer of the interface. It is shown by putting it into a layer's container and hidden by
/// taking it out; hidden it waits, switched off, until it is shown again or disposed.
/// </summary>
public abstract class UiElement : Interactable, IDisposable
{
    /// <summary>The layer on which it is shown; null while it is hidden.</summary>
    public UiContainer? Container { get; private set; }

    public bool HasContainer => Container.Live is not null;

    /// <summary>Raised when it was shown, hidden, or moved to another layer.</summary>
    public event Action<UiElement>? OnContainerChanged;

    /// <summary>Shows the element on a layer, above what is there, or hides it.</summary>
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
