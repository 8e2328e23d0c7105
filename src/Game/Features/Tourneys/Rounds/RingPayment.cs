using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Records the result of a duel in the Ring Cup and pays its rewards.</summary>
public sealed class RingPayment(MatchGameplayDependencies match)
{
    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingTourney ring = null!;
    [Inject] private readonly RingTokens tokens = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;

    private Player Player => match.Player;

    /// <summary>Settles a lost round, which ends the tourney for the player.</summary>
    /// <returns>All money won in the tourney, and the part of it earned by feats.</returns>
    public (int Money, int FromFeats) SettleDefeat()
    {
        var consolation = tourney.RewardForLose;
        games.AddLose(match.LevelInfo.WeaponTypeAttribute, RankedManager.Id, GameType.Rudiro);
        analytics.FinishLevel(ring.LevelName, isWon: false);
        feats.EndLevel(); // its report follows that of the tourney
        tourney.CompleteMatch(isWin: false);
        var fromFeats = Pay(consolation, "Lose");
        return (consolation.Amount + fromFeats, fromFeats);
    }

    /// <summary>Settles a won round before the final. Its feats are paid with the result of the tourney.</summary>
    public void SettleRound() => feats.EndLevel();

    /// <summary>Settles a won tourney.</summary>
    /// <returns>All money won in the tourney, the part of it earned by feats, and a token if more tokens are useful.</returns>
    public (ItemReward Money, int FromFeats, ItemReward? Token) SettleVictory()
    {
        var money = tourney.RewardForWin;
        tokens.Refresh(); // a due reset must not take the new token; one that waits until a reached chest is taken does so
        var token = tokens.Reward;
        games.AddWin(match.LevelInfo.WeaponTypeAttribute, RankedManager.Id, Player.GetHealthPercent(), Player.PlayerController!.ShotsCount,
            GameType.Rudiro);
        analytics.FinishLevel(ring.LevelName, isWon: true);
        feats.EndLevel();
        tourney.CompleteMatch(isWin: true);
        var fromFeats = Pay(money, "Win");
        if (token is not null && rewards.TryReceive(token, new(Placements.BattleFinish))) tokens.HasNew = true;
        return (money with { Amount = money.Amount + fromFeats }, fromFeats, token);
    }

    /// <summary>Pays the prize, and the feats of all rounds.</summary>
    /// <returns>The money for the feats.</returns>
    private int Pay(ItemReward prize, string context)
    {
        var forFeats = feats.IsEnabled ? feats.Model.TotalFeatReward : 0;
        var amount = prize.Amount + forFeats;
        if (amount < 1) return forFeats;
        rewards.TryReceive(prize with { Amount = amount }, new(Placements.BattleFinish) { RankedContext = context });
        events.Fire(new ReceiveWinMoneyEvent(amount));
        return forFeats;
    }
}
