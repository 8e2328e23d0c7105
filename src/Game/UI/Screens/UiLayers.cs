using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Screens;

/// <summary>The layers of the interface. They exist until the game is closed: a scene must remove what it has shown there.</summary>
public sealed class UiLayers(World world) : IInitialize
{
    private const int BlockerOrder = 900; // above every layer, below the loading screen

    private readonly Dictionary<UILayer, UiContainer> containers = [];
    private readonly CountedLock blocks = new();
    private SceneObject parking = null!;

    public IEnumerable<UiContainer> Containers => containers.Values;

    public UiContainer this[UILayer layer]
    {
        get
        {
            if (containers.TryGetValue(layer, out var container)) return container;
            Log.Error($"UIService. Layer order {(int)layer} not found");
            return containers[UILayer.Base]; // visible at least, even if on the wrong layer
        }
    }

    public void Initialize()
    {
        foreach (var layer in Enum.GetValues<UILayer>())
        {
            UiContainer container = new() { Layer = layer };
            containers.Add(layer, container);
            world.Persistent.Children.Add(new($"{layer}") { Components = { Placement.Fill(), new CanvasLayer { Order = (int)layer }, container } });
        }
        parking = new("Parking") { Components = { Placement.Fill(), new CanvasLayer { Order = -1000 }, new Group { Alpha = 0, BlocksHits = false } } };
        SceneObject blocker = new("Blocker")
        {
            Active = false,
            Components = { Placement.Fill(), new CanvasLayer { Order = BlockerOrder }, new HitArea(), new Interactable { IsInteractable = false } },
        };
        world.Persistent.Children.Add(parking);
        world.Persistent.Children.Add(blocker);
        blocks.Changed += isBlocked => blocker.Active = isBlocked;
    }

    public IDisposable Block() => blocks.Take();

    /// <summary>Blocks touches on a layer and all below it until the result is disposed. Higher layers stay usable.</summary>
    public IDisposable Cover(UILayer layer)
    {
        SceneObject cover = new("Cover") { Components = { Placement.Fill(), new HitArea(), new Interactable { IsInteractable = false } } };
        this[layer].Object.Children.Add(cover);
        return new Release(cover.Destroy);
    }

    /// <summary>Creates a screen that is active but still hidden.</summary>
    internal T Make<T>(UiTemplate template) where T : class
    {
        var made = template.Build();
        parking.Children.Add(made);
        return made.Require<T>();
    }
}
