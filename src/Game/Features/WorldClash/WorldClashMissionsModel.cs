using Farshot.Engine;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Model of the weekly missions and their completion.</summary>
public sealed class WorldClashMissionsModel(
    WorldClashDataModel model,
    WorldClashTimeModel time,
    WorldClashConfigsProvider configs,
    WorldClashRewardSaveManager save,
    FormulaCalculator formulas)
{
    public IReadOnlyList<MissionData> AvailableMissions => configs.MissionRewardsConfigRemote.Missions;

    /// <summary>The completed missions at the last update.</summary>
    public IReadOnlyList<MissionData> CompletedMissions { get; private set; } = [];

    /// <summary>Whether the week is over and the player's team has won: all missions count twice.</summary>
    public bool IsInWinTeam { get; private set; }

    /// <summary>The player's points in all races for the boost, and in the best one.</summary>
    public int TotalPlayerScoring { get; private set; }
    public int MaxPlayerScoring { get; private set; }

    /// <summary>Starts another week: resets the missions and fixes their rewards.</summary>
    public void ReInitialize()
    {
        save.SaveData.MissionsCompleted = [];
        save.SaveData.CachedMissionRewards = AvailableMissions.DistinctBy(static mission => mission.Id).ToDictionary(static mission => mission.Id, Unfold);
        save.Save();
    }

    /// <summary>Evaluates which missions are completed now. Without a team there are none.</summary>
    public void UpdateCompletedMissions()
    {
        if (model.Player is not { } player)
        {
            CompletedMissions = [];
            return;
        }
        var scores = model.CalculateTeamsScores();
        var (own, other) = (scores[player.OnFirstTeam], scores[!player.OnFirstTeam]);
        var isOver = !time.IsActiveByTime;
        var rank = own.GetRank(own.MemberScores[^1].Score);
        int[] races = [.. model.CalculatePhaseBorders()
            .Select(race => player.ScoreEntries.Where(entry => IsWithin(entry, race)).Sum(static entry => entry.Score))];
        (TotalPlayerScoring, MaxPlayerScoring) = (races.Sum(), races.Max());
        IsInWinTeam = isOver && own.TeamPoints > other.TeamPoints;
        CompletedMissions = [.. AvailableMissions.Where(mission => mission.Type switch
        {
            MissionType.AllBoosters => TotalPlayerScoring >= mission.Value,
            MissionType.SingleBooster => MaxPlayerScoring >= mission.Value,
            MissionType.HighScore => isOver && rank < mission.Value,
            _ => Refuse(mission),
        })];

        static bool Refuse(MissionData mission)
        {
            Log.Error($"Unhandled mission type: {mission.Type}");
            return false;
        }

        // The hit that fills the pool is the end of the race and counts, too.
        static bool IsWithin(ScoreEntry entry, BoostPeriod race) => entry.ProgressPoint >= race.ScoreStart && entry.ProgressPoint <= race.ScoreEnd;
    }

    /// <summary>Ids of the completed missions that have not been shown to the player as completed.</summary>
    public IReadOnlyList<string> GetNewCompletedMissions()
    {
        UpdateCompletedMissions();
        return [.. CompletedMissions.Select(static mission => mission.Id).Except(save.SaveData.MissionsCompleted)];
    }

    public void MarkMissionAsShown(string missionId)
    {
        if (save.SaveData.MissionsCompleted.Contains(missionId)) return;
        save.SaveData.MissionsCompleted.Add(missionId);
        save.Save();
    }

    /// <summary>The rewards of a mission in this week.</summary>
    public IReadOnlyList<ItemReward> GetRewards(MissionData mission) => save.SaveData.CachedMissionRewards.GetValueOrDefault(mission.Id) ?? Unfold(mission);

    private IReadOnlyList<ItemReward> Unfold(MissionData mission) => [.. mission.Rewards.Select(reward => reward.Unfold(formulas))];
}
