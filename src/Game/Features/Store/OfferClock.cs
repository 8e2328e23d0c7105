using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Features.Store;

/// <summary>Countdown in the label of the same object, to the end of an offer or of its waiting time.</summary>
public sealed class OfferClock(DateTime end) : Component
{
    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly TimeService time = null!;

    private long shownSecond;

    protected override void OnUpdate()
    {
        if (time.CurrentTimeStamp == shownSecond) return;
        shownSecond = time.CurrentTimeStamp;
        Object.Require<Label>().Text = assortment.TimeLeft(end);
    }
}
