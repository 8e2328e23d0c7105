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
/// The only one who hands out what is won in tournaments. A reward is struck off the list in the moment in which the player has it:
/// nothing is paid twice, and what could not be given goes on waiting for him.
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
    /// <summary>Gives everything for the player's place. Ends when he has seen it; false when something could not be given.</summary>
    public async Task<bool> GiveEventRewards()
    {
        foreach (var reward in won.GetUnclaimedEventRewards())
        {
            if (!CanBeGiven(reward))
            {
                won.ClaimEventReward(reward);
                continue;
            }
            if (!rewards.TryReceive(reward, new(Placements.ActionTournamentEventReward))) return false;
            won.ClaimEventReward(reward);
            await Present(reward.ItemId);
        }
        return true;
    }

    /// <summary>Gives the oldest reward for points. Ends when the player has seen it; false when there is none, or it could not be given.</summary>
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

    /// <summary>The points of a match count from now on.</summary>
    /// <returns>How many there were.</returns>
    public int GiveScoreReward()
    {
        var points = scoring.CurrentMatchScore;
        rewards.TryReceive(new ItemReward(Constants.Currencies.ActionTournamentPointsId, points), new(Placements.ActionTournamentEndMatch));
        analytics.SendEndMatch();
        scoring.ApplyEarnedPoints();
        return points;
    }

    /// <summary>He has watched a video for them: they count once more.</summary>
    public void DoubleScoreReward(int points)
    {
        rewards.TryReceive(new ItemReward(Constants.Currencies.ActionTournamentPointsId, points), new(Placements.ActionTournamentEndMatch));
        analytics.SendPointsDoubled(points);
        scoring.AddPoints(points);
    }

    /// <summary>Gives a card of a costume. Costumes are won here even if they are found nowhere else.</summary>
    public bool GiveShopCard(string itemName)
    {
        using var anything = safeguard.Suppress();
        return rewards.TryReceive(new ItemReward(itemName, 1), new(Placements.ActionTournamentEventShop));
    }

    /// <summary>False for what is struck off the list instead of keeping all later rewards waiting: no such item exists, or none of it was won.</summary>
    private bool CanBeGiven(SimpleReward reward)
    {
        if (reward.FixedAmount > 0 && (chests.IsCase(reward.ItemId) || items.GetItem(reward.ItemId) is not null)) return true;
        Log.Error($"A reward of the tournament can never be given: {reward.FixedAmount} {reward.ItemId}");
        return false;
    }

    /// <summary>Money and gems fly to their counters, chests are opened.</summary>
    private async Task Present(string itemId)
    {
        if (!CurrencyHelper.TryGetCurrency(new(itemId, 0), out var currency)) await Wait.While(() => chests.IsOpening);
        else if (header.Particles is { } particles) await header.Receive(currency, particles.Transform.WorldPosition);
    }
}
