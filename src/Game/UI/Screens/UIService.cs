using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>Makes screens and elements by the names of their templates. They last until whoever made them disposes them.</summary>
public sealed class UIService(UiLayers layers, IReadOnlyList<UiTemplate> templates)
{
    private readonly List<Component> made = [];

    /// <summary>Makes an element; nobody sees it before <see cref="Show"/>.</summary>
    public T CreateUIElement<T>(string name) where T : UiElement => Create<T>(name);

    /// <summary>Makes a screen; nobody sees it before <see cref="ShowScreen"/>.</summary>
    public T CreateScreen<T>(string name) where T : UiScreenBase => Create<T>(name);

    public void Show(UiElement element, UILayer layer = UILayer.Base) => layers[layer].AddElement(element);

    public void ShowScreen(UiScreenBase screen, UILayer layer) => screen.Object.MoveTo(layers[layer].Object, keepWorldPlace: false);

    public void DestroyScreen(UiScreenBase? screen) => screen.Live?.Dispose();
    public T? TryGetScreen<T>() where T : UiScreenBase => Find<T>();

    public IDisposable Block() => layers.Block();

    /// <inheritdoc cref="UiLayers.Cover"/>
    public IDisposable Cover(UILayer layer) => layers.Cover(layer);

    private T? Find<T>() where T : Component => made.OfType<T>().FirstOrDefault(static component => !component.IsDestroyed);

    private T Create<T>(string name) where T : Component
    {
        var template = templates.LastOrDefault(template => template.Name == name)
            ?? throw new InvalidOperationException($"There is no screen named {name}.");
        made.RemoveAll(static component => component.IsDestroyed);
        var created = layers.Make<T>(template);
        made.Add(created);
        return created;
    }
}
