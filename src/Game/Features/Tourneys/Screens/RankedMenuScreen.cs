using Farshot.Engine;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Menu page with the list of tourneys. The Ring Cup's own page opens over it.</summary>
public sealed class RankedMenuScreen : Component
{
    [Inject] private readonly IReadOnlyList<RankedEntry> entries = null!;
    [Inject] private readonly RingTourney ring = null!;

    private readonly List<(SceneObject Card, Func<bool> IsOn)> cards = [];

    /// <summary>Parent of the tourneys' cards.</summary>
    public required SceneObject Cards { get; set; }

    public required SceneObject Ring { get; set; }

    protected override void OnCreate()
    {
        foreach (var entry in entries.OrderBy(static entry => entry.Order))
        {
            cards.Add((entry.Build(), entry.IsOn));
            Cards.Children.Add(cards[^1].Card);
        }
        ring.PageRequested += ShowRing;
        Ring.Require<RankedMatchScreen>().CloseButton.OnPointerClick += ShowAll;
    }

    protected override void OnDestroy() => ring.PageRequested -= ShowRing;

    protected override void OnEnable()
    {
        foreach (var (card, isOn) in cards) card.Active = isOn();
        ShowAll();
    }

    private void ShowAll() => (Ring.Active, Cards.Active) = (false, true);

    private void ShowRing() => (Ring.Active, Cards.Active) = (true, false);
}
