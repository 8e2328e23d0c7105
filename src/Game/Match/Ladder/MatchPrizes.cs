using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Ladder;

/// <summary>Determines the rewards of the next match.</summary>
public sealed class MatchPrizes(EconomyManager economy, LevelSetupByWinsResolver setups, IllegalItemSafeguard safeguard)
{
    public int DrawMoney() => economy.GetCurrentMatchWinMoney();

    /// <summary>Invalid items are replaced here, and not when they are granted, so that the player gets what was shown.</summary>
    /// <param name="wins">The player's won matches.</param>
    /// <param name="winsInArena">Those in the arena of the match.</param>
    public IReadOnlyList<ItemReward> GetItems(int wins, TournamentData arena, int winsInArena)
    {
        var rewards = setups.IsEnabled ? setups.GetRewards(wins) : ItemRewardData.Read(arena.SpecificRewardOnWinCount.GetValueOrDefault(winsInArena) ?? []);
        return [.. rewards.Select(reward => reward with { ItemId = safeguard.ValidateAndReplace(reward.ItemId) })];
    }
}
