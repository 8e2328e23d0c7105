using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>
/// Invites two teams to a week of the event. The same seed always invites the same ones; how well they do depends on how far the
/// player has come.
/// </summary>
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

        // Who is in the smaller team scores more, so that both have the same chance.
        TeamData CreateTeam(WorldClashTeam name, int firstId, int count, int others)
        {
            var best = (int)(config.BestScoreAt(games.GlobalGamesWon) * MathF.Max(1, (float)others / count));
            return new(name, [.. Enumerable.Range(0, count).Select(place => new BotData(firstId + place, GetFinalScore(place, count, best), PickCurve()))]);
        }

        DistributionSetting PickCurve() => random.Pick(remote.Get<DistributionSettingHolder>().DistributionParameters);
    }

    /// <summary>A few are far ahead of the others.</summary>
    private int GetFinalScore(int place, int count, int best) =>
        (int)((best - BotsScoreMin) * MathF.Pow((count - 1f - place) / (count - 1), configs.BoostConfigRemote.BaseBoostModifier) + BotsScoreMin);
}
