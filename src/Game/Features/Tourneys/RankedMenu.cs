using Farshot.Engine;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Menu page with the list of tourneys. With a single tourney, its own page is shown instead.</summary>
public sealed class RankedMenu : Component
{
    [Inject] private readonly IReadOnlyList<RankedEntry> entries = null!;
    [Inject] private readonly RingTourney ring = null!;

    /// <summary>Parent of the tourneys' cards.</summary>
    public required SceneObject Cards { get; set; }

    public required SceneObject Ring { get; set; }

    private bool IsRingAlone => Cards.Children.Count(static card => card.Active) < 2;

    protected override void OnCreate()
    {
        foreach (var entry in entries.OrderBy(static entry => entry.Order)) Cards.Children.Add(entry.Build());
        ring.PageRequested += ShowRing;
        Ring.Require<RankedMatchScreen>().CloseButton.OnPointerClick += ShowAll;
    }

    protected override void OnDestroy() => ring.PageRequested -= ShowRing;

    protected override void OnEnable() => ShowAll();

    private void ShowAll() => Show(isRing: IsRingAlone);
    private void ShowRing() => Show(isRing: true);

    private void Show(bool isRing)
    {
        (Ring.Active, Cards.Active) = (isRing, !isRing);
        Ring.Require<RankedMatchScreen>().ShowWayBack(!IsRingAlone);
    }
}
