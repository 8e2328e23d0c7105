using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Creates the two simulated teams of a week. The same seed always gives the same teams; their scores depend on the player's progress.</summary>
public sealed class TeamFactory(WorldClashConfigsProvider configs, RemoteConfigsManager remote, IGameplayManager games)
{
    private static readonly (WorldClashTeam First, WorldClashTeam Second)[] TeamSets =
        [(WorldClashTeam.Chickens, WorldClashTeam.Pigs), (WorldClashTeam.Wolves, WorldClashTeam.Tigers), (WorldClashTeam.Cats, WorldClashTeam.Sharks)];

    public BothTeams<TeamData> CreateTeams(int seed)
    {
        RandomSource random = new(seed);
        var config = configs.TeamConfigRemote;
        var names = random.Pick(TeamSets);
        var first = random.Range(config.BotsNumMin, config.BotsNumMax);
        var second = random.Range(config.BotsNumMin, config.BotsNumMax);
        return new(CreateTeam(names.First, first, second), CreateTeam(names.Second, second, first));

        // Members of the smaller team score more, so that both teams have the same chance.
        TeamData CreateTeam(WorldClashTeam name, int count, int others)
        {
            var best = (int)(config.BestScoreAt(games.GlobalGamesWon) * MathF.Max(1, (float)others / count));
            TeamSettings settings = new(name, count, WorldClashTeamConfig.LowestScore, best, configs.BoostConfigRemote.BaseBoostModifier);
            return new(settings, [.. Enumerable.Range(0, count).Select(place => new BotData(TeamData.IdOf(name, $"{place}"), GetFinalScore(place, settings), PickCurve()))]);
        }

        DistributionSetting PickCurve() => random.Pick(remote.Get<DistributionSettingHolder>().DistributionParameters);
    }

    /// <summary>Distribution of the final scores by rank: a few members are far ahead of the others.</summary>
    private static int GetFinalScore(int place, TeamSettings team) =>
        (int)((team.MaxBotScore - team.MinBotScore) * MathF.Pow((team.BotCount - 1f - place) / (team.BotCount - 1), team.ScorePower) + team.MinBotScore);
}
