using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>One layer of the interface. It knows the elements that it shows, but does not own them.</summary>
public sealed class UiContainer : Component
{
    private readonly List<UiElement> elements = []; // the latest last

    public UILayer Layer { get; set; }

    public void AddElement(UiElement element) => element.SetContainer(this);

    /// <summary>Hides what matches, the latest first.</summary>
    public void HideElements(Predicate<UiElement> match)
    {
        foreach (var element in elements.Where(element => match(element)).Reverse().ToArray()) element.SetContainer(null);
    }

    internal void Enlist(UiElement element) => elements.Add(element);

    internal void Forget(UiElement element) => elements.Remove(element);
}
