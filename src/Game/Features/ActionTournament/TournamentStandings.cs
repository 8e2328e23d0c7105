using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Provides the leaderboard rows of a tournament: names, portraits, points, and the rewards of each place.</summary>
public sealed class TournamentStandings(
    ActionTournamentLeaderboardProcessor leaderboard,
    ActionTournamentRewardsModel rewards,
    IPersonsProvider persons,
    MyAvatarManager portrait,
    GameplayManager games,
    ItemCardDataProvider items)
{
    /// <summary>From the first to the last.</summary>
    public async Task<IReadOnlyList<TournamentPlace>> GetPlaces()
    {
        var (people, config) = (persons.GetPersonsHolder(PersonsUsagePlace.ActionTournament), rewards.CurrentRewardsConfig);
        return await Task.WhenAll(leaderboard.GetScores().Select(async (one, index) =>
        {
            var prizes = await Task.WhenAll(config.GetRewardsForPlace(index + 1).Select(GetPrize));
            if (one.IsPlayer) return new TournamentPlace(index + 1, games.PlayerName, portrait.Shown, one.Score, prizes, IsPlayer: true);
            var person = people.GetPerson(one.Id);
            return new(index + 1, person.Name, person.Avatar, one.Score, prizes);
        }));
    }

    /// <summary>Reward of the next threshold that was not claimed yet; null when all have been claimed.</summary>
    public async Task<Prize?> GetNextReward() =>
        rewards.CurrentRewardsConfig.TournamentThresholdRewards.ElementAtOrDefault(rewards.CurrentClaimThreshold) is { } next
            ? await GetPrize(next.Reward) : null;

    private async Task<Prize> GetPrize(SimpleReward reward) => new(await items.GetIconAsync(reward.ItemId), $"{reward.FixedAmount:N0}");
}
