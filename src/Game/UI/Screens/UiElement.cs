using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// Something that is shown on a layer of the interface. It is shown by putting it into a layer's container and hidden by
/// taking it out; hidden it waits, switched off, until it is shown again or disposed.
/// </summary>
public abstract class UiElement : Interactable, IDisposable
{
    private readonly List<UiElement> children = [];
    private readonly TaskCompletionSource end = new();
    private bool isFitted;

    /// <summary>Grows or shrinks once, when it is first shown, so that the size it was drawn for fits into the room it gets.</summary>
    public bool FitScreen { get; set; }

    /// <summary>The size it was drawn for.</summary>
    public Vector2 DefaultSize { get; set; }

    /// <summary>What keeps its size on the screen when the element is fitted.</summary>
    public List<Placement> PersistentScaleElements { get; set; } = [];

    /// <summary>The layer on which it is shown; null while it is hidden.</summary>
    [NotAuthored] public UiContainer? Container { get; private set; }

    public bool HasContainer => Container.Live is not null;

    /// <summary>The element with which this one is hidden.</summary>
    [NotAuthored]
    public UiElement? Parent
    {
        get;
        internal set
        {
            field?.children.Remove(this);
            field = value.Live;
            field?.children.Add(this);
        }
    }

    /// <summary>What was shown as a part of this element and is hidden with it.</summary>
    public IReadOnlyList<UiElement> Children => children;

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
        if (container is not null) FitScreenIfNeeded();
        OnContainerChanged.Raise(this, this);
    }

    public void Dispose() => Object.Destroy();

    protected override void OnDestroy()
    {
        Parent = null;
        end.TrySetResult();
        if (Container is null) return;
        Container.Forget(this);
        Container = null;
        OnContainerChanged.Raise(this, this);
    }

    private void FitScreenIfNeeded()
    {
        if (!FitScreen || isFitted || DefaultSize.X <= 0 || DefaultSize.Y <= 0) return;
        var room = Object.Require<Placement>().Size / DefaultSize;
        var factor = Math.Min(room.X, room.Y);
        if (factor <= 0) return; // it has no room yet
        isFitted = true;
        Transform.Scale = new(factor, factor, 1);
        foreach (var part in PersistentScaleElements) part.Transform.Scale /= factor;
    }
}
