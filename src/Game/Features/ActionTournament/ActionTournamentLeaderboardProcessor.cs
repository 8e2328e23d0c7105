using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Leaderboard of a tournament, with the player and simulated rivals. Each rival collects points along a distribution curve, so that all
/// scores are known for every moment.
/// </summary>
public sealed class ActionTournamentLeaderboardProcessor(
    IPersonsProvider persons,
    ActionTournamentConfigsProvider configs,
    ActionTournamentLeaderboardSaveManager save,
    ActionTournamentTimeModel time,
    RemoteConfigsManager settings,
    RandomSource random)
{
    private const int BotCount = 49;

    private readonly RandomSource chance = random.Fork(); // separate sequence: the results of duels must not depend on it

    private LeaderboardData GetLeaderboard() => save.SaveData.LeaderboardData is { Bots.Count: > 0 } known ? known : CreateNewLeaderboard();

    /// <summary>Creates new rivals and resets the player's points.</summary>
    public LeaderboardData CreateNewLeaderboard()
    {
        var step = configs.ActionTournamentConfig.MaxBotScore / BotCount;
        var people = persons.GetPersonsHolder(PersonsUsagePlace.ActionTournament).GetRandomIds(BotCount);
        LeaderboardData made = new() { Bots = [.. people.Select(CreateBot)] };
        save.SaveData.LeaderboardData = made;
        save.Save();
        return made;

        BotScoreData CreateBot(int person, int number)
        {
            var (alpha, beta) = chance.Pick(settings.Get<DistributionSettingHolder>().DistributionParameters);
            return new() { Id = person, Score = (int)(chance.Range(0.98f, 1.02f) * (step * number)), Distribution = new() { Alpha = alpha, Beta = beta } };
        }
    }

    public void Reset() => save.Reset();

    public void AddPlayerScore(int points)
    {
        Log.Info($"ActionTournament: Adding player score {points}");
        GetLeaderboard().PlayerScore.ScoreEntries.Add(new() { ProgressPoint = time.CompetitionProgress, Score = points });
        save.Save();
    }

    /// <summary>The player's points up to the present moment. While the clock is set back, later ones do not count.</summary>
    public int GetCurrentPlayerScore()
    {
        var progress = time.CompetitionProgress;
        return save.SaveData.LeaderboardData?.PlayerScore.ScoreEntries.Where(entry => entry.ProgressPoint <= progress).Sum(static entry => entry.Score) ?? 0;
    }

    /// <summary>The present scores in descending order. Among equals, the player comes last.</summary>
    public IReadOnlyList<ScoreData> GetScores()
    {
        var progress = time.CompetitionProgress;
        return [.. GetLeaderboard().Bots.Select(bot => new ScoreData(bot.Id, bot.CalculateScore(progress))).Append(new(ScoreData.PlayerId, GetCurrentPlayerScore()))
            .OrderByDescending(static one => one.Score)];
    }

    /// <summary>From 1 to 50.</summary>
    public int GetPlayerPosition() => GetScores().Index().First(static one => one.Item.IsPlayer).Index + 1;
}

/// <summary>Leaderboard entry.</summary>
/// <param name="Id">Id of the person.</param>
public readonly record struct ScoreData(int Id, int Score)
{
    public const int PlayerId = -1;

    public bool IsPlayer => Id == PlayerId;
}
