using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Grants all rewards of tournaments; no other class does. A reward is removed from the save data in the moment in which it is granted:
/// nothing is paid twice, and what could not be granted stays available.
/// </summary>
public sealed class ActionTournamentRewardsGiver(
    IRewardsManager rewards,
    ItemsManager items,
    CasesManager chests,
    HeaderBar header,
    ActionTournamentRewardsModel won,
    ActionTournamentScoringModel scoring,
    ActionTournamentAnalyticsService analytics,
    IllegalItemSafeguard safeguard)
{
    /// <summary>
    /// Grants all rewards for the player's place: money and gems together, then the others. Completes after their presentation; returns false when
    /// something could not be granted.
    /// </summary>
    public async Task<bool> GiveEventRewards()
    {
        var (currencies, others) = (new List<Task>(), new List<SimpleReward>());
        foreach (var reward in won.GetUnclaimedEventRewards())
        {
            if (!CanBeGiven(reward)) won.ClaimEventReward(reward);
            else if (!CurrencyHelper.TryGetCurrency(new(reward.ItemId, 0), out _)) others.Add(reward);
            else if (Give(reward)) currencies.Add(Present(reward.ItemId));
            else return false;
        }
        await Task.WhenAll(currencies);
        foreach (var reward in others)
        {
            if (!Give(reward)) return false;
            await Present(reward.ItemId);
        }
        return true;

        bool Give(SimpleReward reward)
        {
            if (!rewards.TryReceive(reward, new(Placements.ActionTournamentEventReward))) return false;
            won.ClaimEventReward(reward);
            return true;
        }
    }

    /// <summary>Grants the oldest reward for points. Completes after its presentation; returns false when there is none, or it could not be granted.</summary>
    public async Task<bool> GiveThresholdReward(bool doubled)
    {
        while (won.GetUnclaimedThresholdReward() is { } impossible && !CanBeGiven(impossible)) won.ClaimThresholdReward(impossible);
        if (won.GetUnclaimedThresholdReward() is not { } reward) return false;
        var given = doubled ? reward with { FixedAmount = 2 * reward.FixedAmount } : reward;
        if (!rewards.TryReceive(given, new(Placements.ActionTournamentThresholdReward))) return false;
        analytics.SendThresholdRewardClaimed(doubled);
        won.ClaimThresholdReward(reward);
        await Present(reward.ItemId);
        return true;
    }

    /// <summary>Adds the points of the match to the tournament.</summary>
    /// <returns>The points of the match.</returns>
    public int GiveScoreReward()
    {
        var points = scoring.CurrentMatchScore;
        rewards.TryReceive(new ItemReward(Constants.Currencies.ActionTournamentPointsId, points), new(Placements.ActionTournamentEndMatch));
        analytics.SendEndMatch();
        scoring.ApplyEarnedPoints();
        return points;
    }

    /// <summary>Adds the points of the match a second time, after a rewarded video.</summary>
    public void DoubleScoreReward(int points)
    {
        rewards.TryReceive(new ItemReward(Constants.Currencies.ActionTournamentPointsId, points), new(Placements.ActionTournamentEndMatch));
        analytics.SendPointsDoubled(points);
        scoring.AddPoints(points);
    }

    /// <summary>Grants a card of a costume. The safeguard is suppressed, since costumes are won here even if they are available nowhere else.</summary>
    public bool GiveShopCard(string itemName)
    {
        using var anything = safeguard.Suppress();
        return rewards.TryReceive(new ItemReward(itemName, 1), new(Placements.ActionTournamentEventShop));
    }

    /// <summary>Returns false for rewards without an amount or an existing item. They are removed, since they would block all later rewards.</summary>
    private bool CanBeGiven(SimpleReward reward)
    {
        if (reward.FixedAmount > 0 && (chests.IsCase(reward.ItemId) || items.GetItem(reward.ItemId) is not null)) return true;
        Log.Error($"A reward of the tournament can never be given: {reward.FixedAmount} {reward.ItemId}");
        return false;
    }

    /// <summary>Presents a granted reward: currencies fly to their counters, chests are opened.</summary>
    private async Task Present(string itemId)
    {
        if (!CurrencyHelper.TryGetCurrency(new(itemId, 0), out var currency)) await Wait.While(() => chests.IsOpening);
        else if (header.Particles is { } particles)
        {
            await header.Receive(currency, particles.Transform.WorldPosition);
            await Wait.Seconds(HeaderBarView.EnlargeDuration, Clock.Unscaled); // the next reward would cover the counter
        }
        else Log.Error($"[{nameof(ActionTournamentRewardsGiver)}] No particle controller found.");
    }
}
