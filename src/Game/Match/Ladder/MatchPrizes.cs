using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Ladder;

/// <summary>Settles what there is to win in the next match.</summary>
public sealed class MatchPrizes(EconomyManager economy, LevelSetupByWinsResolver setups, IllegalItemSafeguard safeguard)
{
    public int DrawMoney() => economy.GetCurrentMatchWinMoney();

    /// <summary>Checked here, and not when they are given: what is shown is what the player gets.</summary>
    /// <param name="wins">The matches that the player has won.</param>
    /// <param name="winsInArena">Those in the arena of the match.</param>
    public IReadOnlyList<ItemReward> GetItems(int wins, TournamentData arena, int winsInArena)
    {
        var rewards = setups.IsEnabled ? setups.GetRewards(wins) : ItemRewardData.Read(arena.SpecificRewardOnWinCount.GetValueOrDefault(winsInArena) ?? []);
        return [.. rewards.Select(reward => reward with { ItemId = safeguard.ValidateAndReplace(reward.ItemId) })];
    }
}
