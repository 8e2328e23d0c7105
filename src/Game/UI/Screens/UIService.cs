using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>Creates screens by the names of their templates. They exist until the caller disposes them.</summary>
public sealed class UIService(UiLayers layers, IReadOnlyList<UiTemplate> templates)
{
    private readonly List<UiScreenBase> made = [];

    /// <summary>Creates a screen, which is hidden until <see cref="ShowScreen"/> is called.</summary>
    public T CreateScreen<T>(string name) where T : UiScreenBase
    {
        var template = templates.LastOrDefault(template => template.Name == name)
            ?? throw new InvalidOperationException($"There is no screen named {name}.");
        made.RemoveAll(static screen => screen.IsDestroyed);
        var created = layers.Make<T>(template);
        made.Add(created);
        return created;
    }

    public void ShowScreen(UiScreenBase screen, UILayer layer) => screen.Object.MoveTo(layers[layer].Object, keepWorldPlace: false);

    public void DestroyScreen(UiScreenBase? screen) => screen.Live?.Dispose();

    /// <summary>The screen that was created last.</summary>
    public UiScreenBase? Latest => made.LastOrDefault();

    public T? TryGetScreen<T>() where T : UiScreenBase => made.OfType<T>().FirstOrDefault(static screen => !screen.IsDestroyed);

    public IDisposable Block() => layers.Block();

    /// <inheritdoc cref="UiLayers.Cover"/>
    public IDisposable Cover(UILayer layer) => layers.Cover(layer);
}
