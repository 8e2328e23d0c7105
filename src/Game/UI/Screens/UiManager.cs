using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>Shows screens by their type. A hidden one is kept, and shown again the next time.</summary>
public sealed class UiManager(UiLayers layers, IReadOnlyList<UiTemplate> templates)
{
    private readonly List<UiElement> made = [];

    public T ShowUiElement<T>(UILayer layer = UILayer.Base, Action<T>? prepare = null) where T : UiElement
    {
        var element = (T)Obtain(typeof(T));
        prepare?.Invoke(element);
        layers[layer].AddElement(element);
        return element;
    }

    public UiElement ShowUiElement(UILayer layer, Type type) => ShowUiElementAsChild(layer, null, type);

    /// <summary>Shows an element that is hidden together with its parent.</summary>
    public UiElement ShowUiElementAsChild(UILayer layer, UiElement? parent, Type type)
    {
        var element = Obtain(type);
        layers[layer].AddElement(element);
        element.SetParent(parent);
        return element;
    }

    /// <summary>Shows a screen and ends when it is closed; at once when such a screen is there already.</summary>
    public Task ShowAwaitableScreen<T>(UILayer layer, bool isSingle = true, Action<T>? prepare = null) where T : AwaitableScreen =>
        isSingle && GetUiElement<T>() is not null ? Task.CompletedTask : ShowUiElement(layer, prepare).WaitUntilClosed();

    /// <summary>Makes an element beforehand, so that showing it costs nothing.</summary>
    public void PrepareUiElement<T>() where T : UiElement => Obtain(typeof(T)).SetContainer(null);

    /// <summary>An element of exactly this type that is shown now, and not about to leave.</summary>
    public T? GetUiElement<T>() where T : UiElement => (T?)layers.Containers
        .SelectMany(static container => container.Elements)
        .FirstOrDefault(static element => element.GetType() == typeof(T) && !element.IsDestroyed && element.Object.Get<Entrance>() is not { IsLeaving: true });

    /// <summary>Hides an element; those that were shown as its children go first.</summary>
    public void HideUiElement(UiElement? element)
    {
        if (element is null or { IsDestroyed: true }) return;
        foreach (var child in element.Children.ToArray()) HideUiElement(child);
        element.SetParent(null);
        element.SetContainer(null);
    }

    public void HideAllUiElements() => HideAllUiElementsExceptType();
    public void HideAllUiElements<T>() where T : UiElement => HideWhere(static element => element.GetType() == typeof(T));
    public void HideAllUiElementsExceptType(params Type[] types) => HideWhere(element => !types.Contains(element.GetType()));

    private void HideWhere(Predicate<UiElement> match)
    {
        foreach (var container in layers.Containers) container.HideElements(match);
    }

    private UiElement Obtain(Type type)
    {
        made.RemoveAll(static element => element.IsDestroyed);
        if (made.Find(element => element.GetType() == type && element.Container is null) is { } idle)
        {
            idle.SetParent(null);
            return idle;
        }
        var template = templates.LastOrDefault(template => template.Type == type)
            ?? throw new InvalidOperationException($"There is no template for {type.Name}.");
        var element = layers.Make<UiElement>(template);
        made.Add(element);
        return element;
    }
}
