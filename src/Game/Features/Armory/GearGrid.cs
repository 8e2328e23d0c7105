using Farshot.Engine;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>Grid of item cards. The cards are created a few at a time, so that a long list does not block a frame.</summary>
public sealed class GearGrid : Component
{
    private const int CardsPerFrame = 5;

    private readonly Dictionary<string, GearCard> cards = [];
    private IReadOnlyList<string> order = [];

    /// <summary>Hidden while the list is empty, unless <see cref="Empty"/> is shown below it.</summary>
    public required SceneObject Heading { get; set; }

    /// <summary>Shown only while the list is empty; null for nothing.</summary>
    public SceneObject? Empty { get; set; }

    /// <summary>Raised with the id of the clicked item.</summary>
    public event Action<string>? Chosen;

    /// <param name="keepsOrder">Existing cards keep their places and new ones are appended, so that no card moves away under the pointer.</param>
    public void Show(IReadOnlyList<string> items, bool keepsOrder)
    {
        order = keepsOrder ? [.. order.Intersect(items), .. items.Except(order)] : items;
        Heading.Active = order.Count > 0 || Empty is not null;
        Empty?.Active = order.Count == 0;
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
