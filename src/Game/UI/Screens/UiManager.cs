using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>Shows screens by their type. A hidden one is kept, and shown again the next time.</summary>
public sealed class UiManager(UiLayers layers, IReadOnlyList<UiTemplate> templates)
{
    private readonly List<UiElement> made = [];

    /// <summary>Raised when the element is on its layer.</summary>
    public event Action<UiElement>? OnElementShown;

    /// <summary>Raised when this service has taken the element from its layer.</summary>
    public event Action<UiElement>? OnElementHidden;

    /// <param name="prepare">Fills the element before it is seen.</param>
    public T ShowUiElement<T>(UILayer layer = UILayer.Base, Action<T>? prepare = null) where T : UiElement =>
        (T)Show(typeof(T), layer, null, element => prepare?.Invoke((T)element));

    /// <summary>Shows a screen and ends when it is closed; at once when such a screen is there already.</summary>
    public Task ShowAwaitableScreen<T>(UILayer layer, bool isSingle = true, Action<T>? prepare = null) where T : AwaitableScreen =>
        isSingle && GetUiElement<T>() is not null ? Task.CompletedTask : ShowUiElement(layer, prepare).WaitUntilClosed();

    /// <summary>An element of exactly this type that is shown now, and not about to leave.</summary>
    public T? GetUiElement<T>() where T : UiElement => (T?)layers.Containers
        .SelectMany(static container => container.Elements)
        .FirstOrDefault(static element => element.GetType() == typeof(T) && !element.IsDestroyed && element.Object.Get<Entrance>() is not { IsLeaving: true });

    /// <summary>Hides an element, and before it whatever is shown as a part of it.</summary>
    public void HideUiElement(UiElement? element)
    {
        if (element.Live is not { } hidden) return;
        foreach (var child in hidden.Children.ToArray())
        {
            HideUiElement(child);
            child.Parent = null;
        }
        hidden.SetContainer(null);
        OnElementHidden.Raise(hidden, this);
    }

    public void HideAllUiElements() => HideAllUiElementsExceptType();

    /// <summary>Hides every element of exactly this type.</summary>
    public void HideAllUiElements(Type type) => Hide(element => element.GetType() == type);

    public void HideAllUiElementsExceptType(params Type[] types) => Hide(element => !types.Contains(element.GetType()));

    private void Hide(Predicate<UiElement> match)
    {
        foreach (var container in layers.Containers) container.HideElements(match, element => OnElementHidden.Raise(element, this));
    }

    private UiElement Show(Type type, UILayer layer, UiElement? parent, Action<UiElement>? prepare = null)
    {
        var element = Obtain(type);
        element.Parent = parent; // it may have been a part of something else the last time
        prepare?.Invoke(element);
        layers[layer].AddElement(element);
        OnElementShown.Raise(element, this);
        return element;
    }

    private UiElement Obtain(Type type)
    {
        made.RemoveAll(static element => element.IsDestroyed);
        if (made.Find(element => element.GetType() == type && element.Container is null) is { } idle) return idle;
        var template = templates.LastOrDefault(template => template.Type == type)
            ?? throw new InvalidOperationException($"There is no template for {type.Name}.");
        var element = layers.Make<UiElement>(template);
        made.Add(element);
        return element;
    }
}
