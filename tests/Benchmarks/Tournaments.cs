using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Features.ActionTournament.Config;

namespace Farshot.Benchmarks;

/// <summary>
/// Prints the points of a win in each kind of action tournament, and the number of wins needed for its rewards, its rivals and its
/// costume.
/// </summary>
internal static class Tournaments
{
    public static void Print()
    {
        using HeadlessGame game = new(1);
        game.Host.Install(GameScope.Install);
        var configs = game.Get<ActionTournamentConfigsProvider>();
        var (scoring, store) = (configs.ActionTournamentConfig, configs.ActionTournamentStoreConfig);
        var wins = Skill.All.ToDictionary(static skill => skill, static skill =>
        {
            Career career = new(skill, seed: 1);
            career.Play();
            return career.WinsForTournaments;
        });
        foreach (var kind in scoring.Tournaments)
        {
            Console.WriteLine($"\n{kind.ActionTournamentType}");
            var thresholds = configs.ActionTournamentRewardsConfig.GetRewardsConfigByType(kind.ActionTournamentType).TournamentThresholdRewards;
            var costume = store.Costumes[0].CostumeItems.Sum(static part => part.UnlockPrice) * store.PointsExchange.PointsAmount
                / (float)store.PointsExchange.CurrencyAmount;
            foreach (var skill in Skill.All)
            {
                var win = PointsOfWin(kind, wins[skill]);
                Console.WriteLine($"  {skill.Name,-8} {win,3:F0} points a win; wins for the rewards: {string.Join(" ", thresholds.Select(reward => $"{reward.Threshold / win:F0}"))}, "
                    + $"for the best rival {scoring.MaxBotScore / win:F0}, for a shard {store.PointsExchange.PointsAmount / win:F1}, for the costume {costume / win:F0}");
            }
        }
    }

    /// <summary>The average points, without videos, and with the bonus of an average arena.</summary>
    private static float PointsOfWin(TournamentConfig kind, IReadOnlyList<SimulatedDuel> wins) =>
        wins.Average(duel => (float)kind.ComboActions.Sum(action => action.Reward * duel.Feats.GetValueOrDefault(action.ActionFeat)))
            + kind.RandomRewardChance / 100f * (float)kind.ArenaBonuses.Average(static arena => arena.WinPrize);
}
