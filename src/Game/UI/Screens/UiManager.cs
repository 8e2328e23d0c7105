using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>Shows screens by type. A hidden screen is kept and shown again the next time.</summary>
public sealed class UiManager(UiLayers layers, IReadOnlyList<UiTemplate> templates)
{
    private readonly List<UiElement> made = [];

    /// <summary>The element that was shown last.</summary>
    public UiElement? Latest { get; private set; }

    /// <param name="prepare">Initializes the element before it becomes visible.</param>
    public T ShowUiElement<T>(UILayer layer = UILayer.Base, Action<T>? prepare = null) where T : UiElement
    {
        var element = Obtain<T>();
        prepare?.Invoke(element);
        layers[layer].AddElement(element);
        Latest = element;
        return element;
    }

    /// <summary>Shows a screen and completes when it is closed; at once when such a screen is already open.</summary>
    public Task ShowAwaitableScreen<T>(UILayer layer, Action<T>? prepare = null) where T : AwaitableScreen =>
        GetUiElement<T>() is not null ? Task.CompletedTask : ShowUiElement(layer, prepare).WaitUntilClosed();

    /// <summary>The visible element of exactly this type, unless it is closing.</summary>
    public T? GetUiElement<T>() where T : UiElement => (T?)made.Find(static element =>
        element.GetType() == typeof(T) && element is { IsDestroyed: false, HasContainer: true } && element.Object.Get<Entrance>() is not { IsLeaving: true });

    public void HideUiElement(UiElement? element) => element.Live?.SetContainer(null);

    public void HideAllUiElements() => HideAllUiElementsExceptType();

    /// <summary>Hides all elements of exactly this type.</summary>
    public void HideAllUiElements(Type type) => Hide(element => element.GetType() == type);

    public void HideAllUiElementsExceptType(params Type[] types) => Hide(element => !types.Contains(element.GetType()));

    private void Hide(Predicate<UiElement> match)
    {
        foreach (var container in layers.Containers) container.HideElements(match);
    }

    private T Obtain<T>() where T : UiElement
    {
        made.RemoveAll(static element => element.IsDestroyed);
        if (made.Find(static element => element.GetType() == typeof(T) && element.Container is null) is { } idle) return (T)idle;
        var template = templates.LastOrDefault(static template => template.Type == typeof(T))
            ?? throw new InvalidOperationException($"There is no template for {typeof(T).Name}.");
        var element = layers.Make<T>(template);
        made.Add(element);
        return element;
    }
}
