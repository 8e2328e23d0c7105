using Farshot.Engine;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Stores the unclaimed rewards for points and for the final place. Granting them is handled by <see cref="ActionTournamentRewardsGiver"/>.</summary>
public sealed class ActionTournamentRewardsModel(
    ActionTournamentConfigsProvider configs,
    ActionTournamentScoreSaveManager save,
    ActionTournamentRewardConfigSaveManager configSave,
    ActionTournamentScoringModel scoring,
    FormulaCalculator formulas) : IInitialize
{
    /// <summary>Raised when the player has reached one or more rewards for points.</summary>
    public event Action? OnThresholdReached;

    public int UnclaimedThresholdRewardsCount => Data.UnclaimedThresholdRewards.Count;

    /// <summary>Index of the threshold whose reward is claimed next.</summary>
    public int CurrentClaimThreshold => Data.ClaimedThreshold;

    /// <summary>Whether the player has reached a reward since the leaderboard was last shown.</summary>
    public bool HasNews => Data.NeedToShowLeaderboard;

    /// <summary>The player's points when the leaderboard was last shown.</summary>
    public int LastShownScore => Data.LastShownScore;

    /// <summary>The player's points that the lobby's tile has shown since the game was started.</summary>
    public int ScoreInLobby { get; set; }

    public bool FinalRewardAdded => Data.FinalRewardAdded;

    /// <summary>Whether the final place gives no rewards this time.</summary>
    public bool IsForfeited => Data.IsForfeited;

    /// <summary>Whether there are unclaimed rewards for the final place.</summary>
    public bool HasUnclaimedRewards => Data.UnclaimedEventRewards.Count > 0;

    /// <summary>Rewards of the present tournament, with formulas already evaluated.</summary>
    public TournamentRewardsConfig CurrentRewardsConfig =>
        (configSave.SaveData.RewardConfig ?? configs.ActionTournamentRewardsConfig.GetUnfoldedCopy(formulas))
            .GetRewardsConfigByType(scoring.CurrentTournamentType);

    private ActionTournamentScoreSave Data => save.SaveData;

    /// <summary>Fixes the rewards at the start of a tournament, so that they stay the same until its end.</summary>
    public void SaveRewardsConfig()
    {
        configSave.SaveData.RewardConfig = configs.ActionTournamentRewardsConfig.GetUnfoldedCopy(formulas);
        configSave.Save();
    }

    /// <summary>Marks the present points as shown in the leaderboard.</summary>
    public void MarkShown()
    {
        (Data.LastShownScore, Data.NeedToShowLeaderboard) = (scoring.CurrentPlayerScore, false);
        save.Save();
    }

    public void Reset()
    {
        save.Reset();
        configSave.Reset();
        ScoreInLobby = 0;
    }

    /// <summary>The oldest unclaimed reward for points; null for none.</summary>
    public SimpleReward? GetUnclaimedThresholdReward() => Data.UnclaimedThresholdRewards.FirstOrDefault();

    /// <summary>Removes a reward for points that has been granted.</summary>
    public void ClaimThresholdReward(SimpleReward reward)
    {
        if (!Data.UnclaimedThresholdRewards.Remove(reward)) return;
        Data.ClaimedThreshold++;
        save.Save();
    }

    /// <summary>Adds the final rewards: those for points that were not claimed yet, and those for the place.</summary>
    /// <param name="isForfeited">The place gives no rewards.</param>
    public void AddFinalEventRewards(bool isForfeited = false)
    {
        var won = (isForfeited ? [] : CurrentRewardsConfig.GetRewardsForPlace(scoring.PlayerPosition)).Concat(Data.UnclaimedThresholdRewards);
        Data.UnclaimedEventRewards =
            [.. won.GroupBy(static reward => reward.ItemId).Select(static same => new SimpleReward(same.Key, same.Sum(static reward => reward.FixedAmount)))];
        (Data.UnclaimedThresholdRewards, Data.FinalRewardAdded, Data.IsForfeited) = ([], true, isForfeited);
        save.Save();
    }

    /// <summary>Copy of the unclaimed rewards; claiming does not change it.</summary>
    public IReadOnlyList<SimpleReward> GetUnclaimedEventRewards() => [.. Data.UnclaimedEventRewards];

    /// <summary>Removes a reward for the place that has been granted.</summary>
    public void ClaimEventReward(SimpleReward reward)
    {
        if (Data.UnclaimedEventRewards.Remove(reward)) save.Save();
    }

    public void Initialize() => scoring.OnScoreChanged += QueueThresholdRewards;

    private void QueueThresholdRewards()
    {
        Data.CurrentScore = scoring.CurrentPlayerScore;
        var config = CurrentRewardsConfig;
        var reached = config.GetThresholdIdByScore(Data.CurrentScore);
        var isNew = reached > Math.Max(0, Data.ReachedThreshold);
        if (isNew)
        {
            Data.UnclaimedThresholdRewards.AddRange(config.TournamentThresholdRewards.Take(reached).Skip(Data.ReachedThreshold)
                .Select(static threshold => threshold.Reward));
            (Data.ReachedThreshold, Data.NeedToShowLeaderboard) = (reached, true);
        }
        save.Save();
        if (isNew) OnThresholdReached.Raise(this);
    }
}
