using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Flow after a duel in the Ring Cup: next round, podium or return to the menu.</summary>
public sealed class RingRoundEnd(MatchGameplayDependencies match, RingPayment payment, OtherDuelsEnd others)
{
    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingTourney ring = null!;
    [Inject] private readonly IActionTournament actionTournament = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly MatchAftermath aftermath = null!;
    [Inject] private readonly RudiroLoseViewController defeat = null!;
    [Inject] private readonly WinnersCeremony ceremony = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    /// <summary>Records the result and pays its rewards.</summary>
    /// <returns>Shows the result and goes on.</returns>
    public Func<Task> Settle()
    {
        if (match.Player.IsDead)
        {
            var (consolation, forFeats) = payment.SettleDefeat();
            return () => Lose(consolation, forFeats);
        }
        if (!tourney.IsFinalRound)
        {
            payment.SettleRound();
            return GoOn;
        }
        tourney.Bracket!.ProceedToNextRound();
        var (money, fromFeats, token) = payment.SettleVictory();
        actionTournament.CollectPoints();
        return () => Win(money, fromFeats, token);
    }

    private async Task Lose(int money, int fromFeats)
    {
        await aftermath.Watch(match.WhilePlayed);
        await defeat.Show(money, fromFeats);
    }

    /// <summary>Shows the other duels, then loads the next round.</summary>
    private async Task GoOn()
    {
        await aftermath.Watch(match.WhilePlayed);
        await others.ShowWithCamera();
        events.Fire(new PlayerCompleteMatchEvent());
        others.Settle();
        tourney.Bracket!.ProceedToNextRound();
        await ring.CelebrateRound(tourney.CurrentRound, match.WhilePlayed);
        if (tourney.CurrentRound == 1 && configs.Get<RudiroRemoteConfig>().ShowAdsAfterFirstRound)
            advertisements.ShowInterstitial(Constants.AdPlacements.WinRudiroFsPlacement);
        ring.PlayRound().Forget(); // not awaited: it unloads this scene
    }

    private async Task Win(ItemReward money, int fromFeats, ItemReward? token)
    {
        await aftermath.Watch(match.WhilePlayed);
        if (actionTournament.ShouldShowWinPopup) await actionTournament.ShowWinPopup();
        await ceremony.Show(match.Duel, [.. Enumerable.Range(1, 3).Select(tourney.Bracket!.GetMemberByPlacement)], "Tourney.First", screen =>
        {
            screen.Prizes[0].Show(new(money), fromFeats);
            screen.Prizes[1].Object.Active = token is not null;
            if (token is not null) screen.Prizes[1].Show(new(token));
        }, ring.Leave, match.WhilePlayed, isSurvival: false);
    }
}
