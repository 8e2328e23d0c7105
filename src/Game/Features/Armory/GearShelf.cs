using Farshot.Engine;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>A card for each of many items. They come a few at a time, so that a long shelf does not hold up the page.</summary>
public sealed class GearShelf : Component
{
    private const int CardsPerFrame = 5;

    private readonly Dictionary<string, GearCard> cards = [];
    private IReadOnlyList<string> order = [];

    /// <summary>Is seen while there is something on the shelf.</summary>
    public required SceneObject Heading { get; set; }

    /// <summary>Raised with the item whose card was touched.</summary>
    public event Action<string>? Chosen;

    /// <param name="keepsOrder">What lies there stays where it is, and what is new comes last: nothing moves away under the player's finger.</param>
    public void Show(IReadOnlyList<string> items, bool keepsOrder)
    {
        order = keepsOrder ? [.. order.Intersect(items), .. items.Except(order)] : items;
        Heading.Active = order.Count > 0;
        foreach (var gone in cards.Keys.Except(order).ToList())
        {
            cards[gone].Object.Destroy();
            cards.Remove(gone);
        }
        foreach (var (id, card) in cards) card.Show(id).Forget();
        Arrange();
    }

    protected override void OnUpdate()
    {
        if (cards.Count == order.Count) return;
        foreach (var id in order.Where(id => !cards.ContainsKey(id)).Take(CardsPerFrame).ToList())
        {
            var built = GearCards.Build();
            Object.Children.Add(built);
            built.Require<Button>().OnPointerClick += () => Chosen.Raise(id, this);
            cards.Add(id, built.Require<GearCard>());
            cards[id].Show(id).Forget();
        }
        Arrange();
    }

    private void Arrange()
    {
        var place = 0;
        foreach (var id in order)
        {
            if (!cards.TryGetValue(id, out var card)) continue;
            if (card.Object.SiblingIndex != place) card.Object.SiblingIndex = place;
            place++;
        }
    }
}
