using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Events;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Card of the Ring Cup in the list of tourneys: the winner's money and the attempts left.</summary>
public sealed class RingCard : Component
{
    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingAttempts attempts = null!;
    [Inject] private readonly RingTokens tokens = null!;
    [Inject] private readonly RingTourney ring = null!;

    public required Label Prize { get; set; }
    public required Label Attempts { get; set; }

    public static SceneObject Build()
    {
        var (prize, attempts) = (Counters.Pill(CurrencyIcons.Money, "", 60), Counters.Pill(SignIcons.Retry, "", 60));
        var card = TourneyCard.Build("pictures/tourneys/cup.webp", 0.36f, "GetMore.RudiroName", Tone.Violet, prize, attempts);
        card.GetInTree<Backdrop>()!.Section = 0.56f; // the cup without the ends of the stands
        card.Add(new Landmark { Name = "Ranked.Ring" });
        card.Add(new RingCard { Prize = prize.Label, Attempts = attempts.Label });
        return card;
    }

    protected override void OnCreate()
    {
        Object.Require<Button>().OnPointerClick += ring.RequestPage;
        Object.Add(new EverySecond(Show)); // attempts may return while the page is open
    }

    private void Show()
    {
        attempts.Refresh();
        tokens.Refresh();
        (Prize.Text, Attempts.Text) = ($"{tourney.RewardForWin.Amount:N0}", $"{attempts.Left}/{attempts.Most}");
    }
}
