using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>
/// What follows a duel in the ring: the next round, the podium, or the way home. Everything is counted and paid before anything
/// is shown, so that nobody loses by leaving early.
/// </summary>
public sealed class RingRoundEnd(MatchGameplayDependencies match)
{
    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingTourney ring = null!;
    [Inject] private readonly RingTokens tokens = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IActionTournament actionTournament = null!;
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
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
        var consolation = tourney.RewardForLose;
        games.AddLose(match.LevelInfo.WeaponTypeAttribute, RankedManager.Id, GameType.Rudiro);
        analytics.FinishLevel(ring.LevelName, isWon: false);
        feats.SendEndLevelAnalytics();
        tourney.CompleteMatch(isWin: false);
        await Pay(consolation, "Lose");
        await aftermath.Watch(match.WhilePlayed);
        await defeat.Show();
    }

    /// <summary>Shows how it goes in the other duels, and leads to the next round.</summary>
    private async Task GoOn()
    {
        await aftermath.Watch(match.WhilePlayed);
        if (Others.Exists(static pair => !IsIdle(pair) && !pair.BotA.IsDead && !pair.BotB.IsDead))
            await registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!.SetInspectSequenceActive();
        match.WhilePlayed.ThrowIfCancellationRequested();
        events.Fire(new PlayerCompleteMatchEvent());
        tourney.SettleOtherDuels();
        foreach (var pair in Others.Where(static pair => !IsIdle(pair))) Fell(pair);
        tourney.Bracket!.ProceedToNextRound();
        feats.SendEndLevelAnalytics();
        await Pay(null, "Win");
        await ring.CelebrateRound(tourney.CurrentRound, match.WhilePlayed);
        if (tourney.CurrentRound == 1 && configs.Get<RudiroRemoteConfig>().ShowAdsAfterFirstRound)
            advertisements.ShowInterstitial(Constants.AdPlacements.WinRudiroFsPlacement);
        ring.PlayRound().Forget(); // this scene goes with it
    }

    private async Task Win()
    {
        tourney.Bracket!.ProceedToNextRound();
        feats.SendEndLevelAnalytics();
        var money = tourney.RewardForWin;
        var token = tokens.Reward;
        games.AddWin(match.LevelInfo.WeaponTypeAttribute, RankedManager.Id, Player.GetHealthPercent(), Player.PlayerController!.ShotsCount,
            GameType.Rudiro);
        analytics.FinishLevel(ring.LevelName, isWon: true);
        tourney.CompleteMatch(isWin: true);
        if (token is not null && await rewards.TryReceive(token, new(Placements.BattleFinish))) tokens.HasNew = true;
        var fromFeats = await Pay(money, "Win");
        try
        {
            await aftermath.Watch(match.WhilePlayed);
            if (actionTournament.ShouldShowWinPopup) await actionTournament.ShowWinPopup();
        }
        finally { actionTournament.CollectPoints(); } // unless he has just seen them
        await ceremony.Show(match.Duel, [.. Enumerable.Range(1, 3).Select(tourney.Bracket.GetMemberByPlacement)], "Tourney.First", screen =>
        {
            screen.Prizes[0].Show(money with { Amount = money.Amount + fromFeats }, fromFeats);
            screen.Prizes[1].Object.Active = token is not null;
            if (token is not null) screen.Prizes[1].Show(token);
        }, ring.Leave, match.WhilePlayed);
    }

    /// <summary>The prize, and on top of it what feats have earned since the last round that was won.</summary>
    /// <returns>What they have earned in the whole tourney.</returns>
    private async Task<int> Pay(ItemReward? prize, string context)
    {
        var forFeats = feats.IsEnabled && !Player.IsDead ? feats.Model.TotalFeatReward : tourney.PaidForFeats;
        var amount = (prize?.Amount ?? 0) + forFeats - tourney.PaidForFeats;
        tourney.PaidForFeats = forFeats;
        if (amount < 1) return forFeats;
        await rewards.TryReceive(new ItemReward(Constants.Currencies.Money, amount), new(Placements.BattleFinish) { RankedContext = context });
        events.Fire(new ReceiveWinMoneyEvent(amount));
        return forFeats;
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
