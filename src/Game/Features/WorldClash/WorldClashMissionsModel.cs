using Farshot.Game.Core.Formulas;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.WorldClash;

/// <summary>The missions of the week, and which of them the player has completed.</summary>
public sealed class WorldClashMissionsModel(
    WorldClashDataModel model,
    WorldClashTimeModel time,
    WorldClashConfigsProvider configs,
    WorldClashRewardSaveManager save,
    FormulaCalculator formulas)
{
    public IReadOnlyList<MissionData> AvailableMissions => configs.MissionRewardsConfigRemote.Missions;

    /// <summary>As they were at the last update.</summary>
    public IReadOnlyList<MissionData> CompletedMissions { get; private set; } = [];

    /// <summary>The week is over, and the player's team is the better one: all missions count twice.</summary>
    public bool IsInWinTeam { get; private set; }

    /// <summary>What he has scored in all races for the boost, and in the best one.</summary>
    public int TotalPlayerScoring { get; private set; }
    public int MaxPlayerScoring { get; private set; }

    /// <summary>Another week: no mission is done, and what each one brings is settled.</summary>
    public void ReInitialize()
    {
        save.SaveData.MissionsCompleted = [];
        save.SaveData.CachedMissionRewards = AvailableMissions.DistinctBy(static mission => mission.Id).ToDictionary(static mission => mission.Id, Unfold);
        save.Save();
    }

    /// <summary>Determines which missions are completed now. Without a team there are none.</summary>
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
            _ => false,
        })];

        static bool IsWithin(ScoreEntry entry, BoostPeriod race) => entry.ProgressPoint >= race.ScoreStart && entry.ProgressPoint < race.ScoreEnd;
    }

    /// <summary>The ids of the missions completed by now that the player has not seen ticked off yet.</summary>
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

    /// <summary>What a mission brings in this week.</summary>
    public IReadOnlyList<ItemReward> GetRewards(MissionData mission) => save.SaveData.CachedMissionRewards.GetValueOrDefault(mission.Id) ?? Unfold(mission);

    private IReadOnlyList<ItemReward> Unfold(MissionData mission) => [.. mission.Rewards.Select(reward => reward.Unfold(formulas))];
}
