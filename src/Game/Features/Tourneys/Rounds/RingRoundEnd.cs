using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>
/// What follows a duel in the ring: the next round, the podium, or the way home. Everything is counted and paid before anything
/// is shown, so that nobody loses by leaving early.
/// </summary>
public sealed class RingRoundEnd(MatchGameplayDependencies match, RingPayment payment)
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
    [Inject] private readonly DataManager registry = null!;

    private Player Player => match.Player;
    private List<BotPair> Others => match.Duel.Others;

    public Task Execute() => Player.IsDead ? Lose() : tourney.IsFinalRound ? Win() : GoOn();

    private async Task Lose()
    {
        payment.SettleDefeat();
        await aftermath.Watch(match.WhilePlayed);
        await defeat.Show();
    }

    /// <summary>Shows how it goes in the other duels, and leads to the next round.</summary>
    private async Task GoOn()
    {
        payment.SettleRound();
        await aftermath.Watch(match.WhilePlayed);
        if (Others.Exists(static pair => !IsIdle(pair) && !pair.BotA.IsDead && !pair.BotB.IsDead))
            await registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!.SetInspectSequenceActive();
        match.WhilePlayed.ThrowIfCancellationRequested();
        events.Fire(new PlayerCompleteMatchEvent());
        tourney.SettleOtherDuels();
        foreach (var pair in Others.Where(static pair => !IsIdle(pair))) Fell(pair);
        tourney.Bracket!.ProceedToNextRound();
        await ring.CelebrateRound(tourney.CurrentRound, match.WhilePlayed);
        if (tourney.CurrentRound == 1 && configs.Get<RudiroRemoteConfig>().ShowAdsAfterFirstRound)
            advertisements.ShowInterstitial(Constants.AdPlacements.WinRudiroFsPlacement);
        ring.PlayRound().Forget(); // this scene goes with it
    }

    private async Task Win()
    {
        tourney.Bracket!.ProceedToNextRound();
        var (money, fromFeats, token) = payment.SettleVictory();
        actionTournament.CollectPoints();
        await aftermath.Watch(match.WhilePlayed);
        if (actionTournament.ShouldShowWinPopup) await actionTournament.ShowWinPopup();
        await ceremony.Show(match.Duel, [.. Enumerable.Range(1, 3).Select(tourney.Bracket.GetMemberByPlacement)], "Tourney.First", screen =>
        {
            screen.Prizes[0].Show(money, fromFeats);
            screen.Prizes[1].Object.Active = token is not null;
            if (token is not null) screen.Prizes[1].Show(token);
        }, ring.Leave, match.WhilePlayed);
    }

    /// <summary>Whoever has lost beside the player is also seen to fall.</summary>
    private void Fell(BotPair pair)
    {
        foreach (var fighter in new[] { pair.BotA, pair.BotB })
        {
            if (!fighter.IsDead && fighter.GetAttribute<DynamicsTag, RankedMemeberAttribute>()?.Value is { } member && tourney.Bracket!.IsOut(member))
                fighter.AddAttribute<EffectsTag, DeathEffectAttribute>();
        }
    }

    private static bool IsIdle(BotPair pair) => pair.BotA.ContainAttribute<EffectsTag, DisabledEffectAttribute>();
}
