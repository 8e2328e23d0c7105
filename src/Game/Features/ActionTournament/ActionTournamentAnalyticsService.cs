using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Analytics events of the tournaments.</summary>
public sealed class ActionTournamentAnalyticsService(
    IGameplayManager games,
    ActionTournamentEventSaveManager save,
    ActionTournamentScoringModel scoring,
    ActionTournamentRewardsModel rewards,
    Preferences preferences,
    AnalyticsManager analytics)
{
    private const string StartBattlesCount = "AT_StartBattlesCount";
    private const string Shop = "at_event_shop";

    public void SendEventStarted()
    {
        preferences.Set(StartBattlesCount, games.GlobalGamesPlayed);
        Send("at.event_start");
    }

    public void SendEventEnded() => Send("at.event_end");

    /// <summary>Sent when all rewards for the place have been granted.</summary>
    public void SendRewardClaimed()
    {
        var (config, place) = (rewards.CurrentRewardsConfig, scoring.PlayerPosition);
        Send("at.reward_claim", ("lb_bracket", config.GetBracketsForPlace(place) ?? ""),
            ("current_prize", $"{{{string.Join(',', config.GetRewardsForPlace(place).Select(Write))}}}"));
    }

    /// <param name="isAuto">The leaderboard was shown automatically.</param>
    public void SendLeaderboardOpened(bool isAuto) => Send("at.lb_open", ("is_auto", $"{isAuto}"));
    public void SendTutorialOpened(bool isAuto) => Send("at.tutorial_popup_open", ("is_auto", $"{isAuto}"));
    public void SendShopOpened(bool isAuto) => Send("at.event_shop_open", ("is_auto", $"{isAuto}"));

    /// <summary>Must be sent before the reward is marked as claimed.</summary>
    public void SendThresholdRewardClaimed(bool doubled)
    {
        if (rewards.GetUnclaimedThresholdReward() is not { } reward) return;
        Send("at.threshold_reward_claim", ("current_reward", Write(reward)),
            ("points_threshold", rewards.CurrentRewardsConfig.GetThresholdById(rewards.CurrentClaimThreshold)));
        if (doubled) Send("at.threshold_rv_transaction", ("rv_reward", Write(reward)));
    }

    /// <summary>Must be sent before the points of the match are applied.</summary>
    public void SendEndMatch() =>
        Send("at.action_points_transaction", ("points_amount", scoring.CurrentMatchScore), ("random_points_reward", scoring.MatchBonus),
            ("arena_name", scoring.ArenaName));

    /// <param name="points">The points of the match, which are added a second time.</param>
    public void SendPointsDoubled(int points) => Send("at.action_rv_transaction", ("points_amount", points));

    public void SendShardsReceived(int delta, int total) =>
        Send("at.receive_item_transaction", ("placement", Shop), ("tokens_amount", delta), ("balance", total), ("type", "in"));

    /// <param name="isUnlock">The shards were spent on a locked part.</param>
    public void SendShardsSpent(string itemId, bool isUnlock, int tokenAmount, int balance) => Send("at.spend_item_transaction",
        ("placement", Shop), ("sub_placement", itemId), ("tokens_amount", tokenAmount), ("is_unlock", $"{isUnlock}"), ("type", "out"), ("balance", balance));

    public void SendShopUnlock(string itemId) => Send("at.unlock_item_transaction", ("placement", Shop), ("item_id", itemId));

    private void Send(string name, params ReadOnlySpan<(string Key, object Value)> own) => analytics.SendCustomEvent(name,
    [
        .. own,
        ("level_number", Write(games.GlobalGamesWon)),
        ("event_id", $"{save.SaveData.Id}"),
        ("is_active", $"{save.SaveData.State is EventState.StartRequired or EventState.Active}"),
        ("match_count", Write(games.GlobalGamesPlayed - preferences.Get(StartBattlesCount, 0))),
        ("lb_score", Write(scoring.CurrentPlayerScore)),
        ("lb_place", Write(scoring.PlayerPosition)),
        ("tournament_id", $"{scoring.CurrentTournamentType}"),
    ]);

    private static string Write(SimpleReward reward) => $"{reward.ItemId}:{Write(reward.FixedAmount)}";
    private static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
