using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>Container of one layer of the interface. It does not own the elements that it shows.</summary>
public sealed class UiContainer : Component
{
    private readonly List<UiElement> elements = []; // in the order of showing

    public UILayer Layer { get; set; }

    public void AddElement(UiElement element) => element.SetContainer(this);

    /// <summary>Hides all matching elements, the latest first.</summary>
    public void HideElements(Predicate<UiElement> match)
    {
        foreach (var element in elements.Where(element => match(element)).Reverse().ToArray()) element.SetContainer(null);
    }

    internal void Enlist(UiElement element) => elements.Add(element);

    internal void Forget(UiElement element) => elements.Remove(element);
}
