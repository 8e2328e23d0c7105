using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>Grid of item cards, with more columns in a wide window. The cards are created a few at a time, so that a long list does not block a frame.</summary>
public sealed class GearGrid : Component
{
    private const int CardsPerFrame = 5;
    private const int FewestColumns = 4; // fill the narrowest window
    private const int MostColumns = 8;
    private const float Edge = 27;

    private static readonly Vector2 Spacing = new(22, 30);

    [Inject] private readonly Canvas canvas = null!;

    private readonly Dictionary<string, GearCard> cards = [];
    private IReadOnlyList<string> order = [];

    /// <summary>Hidden while the list is empty, unless <see cref="Empty"/> is shown below it.</summary>
    public required SceneObject Heading { get; set; }

    /// <summary>Shown only while the list is empty; null for nothing.</summary>
    public SceneObject? Empty { get; set; }

    /// <summary>Raised with the id of the clicked item.</summary>
    public event Action<string>? Chosen;

    /// <summary>The object of the grid; its size follows the window and the number of cards.</summary>
    public static SceneObject Build(SceneObject heading) => new("Shelf")
    {
        Components =
        {
            new Placement { SizeDelta = new(Canvas.Width, 0), Fit = Fit.Height },
            new GridGroup
            {
                CellSize = new(GearCards.Width, GearCards.Height),
                Spacing = Spacing,
                Columns = FewestColumns,
                Alignment = new(0, 1),
                Padding = new(Edge, 10, Edge, 40),
            },
            new GearGrid { Heading = heading },
        },
    };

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

    protected override void OnEnable() => FitWindow();

    protected override void OnUpdate()
    {
        FitWindow();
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

    private void FitWindow()
    {
        var step = GearCards.Width + Spacing.X;
        var columns = Math.Clamp((int)((canvas.Size.X - 2 * Edge + Spacing.X) / step), FewestColumns, MostColumns);
        var width = columns * step - Spacing.X + 2 * Edge;
        Object.Require<GridGroup>().Columns = columns;
        Object.Require<Placement>().SizeDelta = new(width, 0);
        var heading = Heading.Require<Placement>();
        heading.SizeDelta = heading.SizeDelta with { X = width - 72 };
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
