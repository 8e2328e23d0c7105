using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Creates the two simulated teams of a week. The same seed always gives the same teams; their scores depend on the player's progress.</summary>
public sealed class TeamFactory(WorldClashConfigsProvider configs, RemoteConfigsManager remote, IGameplayManager games)
{
    private const int BotsScoreMin = 30;

    private static readonly (WorldClashTeam First, WorldClashTeam Second)[] TeamSets =
        [(WorldClashTeam.Chickens, WorldClashTeam.Pigs), (WorldClashTeam.Wolves, WorldClashTeam.Tigers), (WorldClashTeam.Cats, WorldClashTeam.Sharks)];

    public BothTeams<TeamData> CreateTeams(int seed)
    {
        RandomSource random = new(seed);
        var config = configs.TeamConfigRemote;
        var names = random.Pick(TeamSets);
        var first = random.Range(config.BotsNumMin, config.BotsNumMax);
        var second = random.Range(config.BotsNumMin, config.BotsNumMax);
        return new(CreateTeam(names.First, 0, first, second), CreateTeam(names.Second, first, second, first));

        // Members of the smaller team score more, so that both teams have the same chance.
        TeamData CreateTeam(WorldClashTeam name, int firstId, int count, int others)
        {
            var best = (int)(config.BestScoreAt(games.GlobalGamesWon) * MathF.Max(1, (float)others / count));
            return new(name, [.. Enumerable.Range(0, count).Select(place => new BotData(firstId + place, GetFinalScore(place, count, best), PickCurve()))]);
        }

        DistributionSetting PickCurve() => random.Pick(remote.Get<DistributionSettingHolder>().DistributionParameters);
    }

    /// <summary>Distribution of the final scores by rank: a few members are far ahead of the others.</summary>
    private int GetFinalScore(int place, int count, int best) =>
        (int)((best - BotsScoreMin) * MathF.Pow((count - 1f - place) / (count - 1), configs.BoostConfigRemote.BaseBoostModifier) + BotsScoreMin);
}
