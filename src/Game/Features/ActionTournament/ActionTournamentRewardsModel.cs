using Farshot.Engine;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Keeps what the player has won until he takes it, for points and for his place at the end. It hands out nothing itself.</summary>
public sealed class ActionTournamentRewardsModel(
    ActionTournamentConfigsProvider configs,
    ActionTournamentScoreSaveManager save,
    ActionTournamentRewardConfigSaveManager configSave,
    ActionTournamentScoringModel scoring,
    FormulaCalculator formulas) : IInitialize
{
    public int UnclaimedThresholdRewardsCount => Data.UnclaimedThresholdRewards.Count;

    /// <summary>The threshold whose reward is taken next.</summary>
    public int CurrentClaimThreshold => Data.ClaimedThreshold;

    /// <summary>He has reached a reward since he last saw the table.</summary>
    public bool HasNews => Data.NeedToShowLeaderboard;

    /// <summary>His points when he last saw the table.</summary>
    public int LastShownScore => Data.LastShownScore;

    public bool FinalRewardAdded => Data.FinalRewardAdded;

    /// <summary>The player's place brings nothing this time.</summary>
    public bool IsForfeited => Data.IsForfeited;

    /// <summary>Something for his place at the end waits for him.</summary>
    public bool HasUnclaimedRewards => Data.UnclaimedEventRewards.Count > 0;

    /// <summary>What there is to win in the present tournament, without formulas.</summary>
    public TournamentRewardsConfig CurrentRewardsConfig =>
        (configSave.SaveData.RewardConfig ?? configs.ActionTournamentRewardsConfig.GetUnfoldedCopy(formulas))
            .GetRewardsConfigByType(scoring.CurrentTournamentType);

    private ActionTournamentScoreSave Data => save.SaveData;

    /// <summary>A tournament begins: what there is to win now stays to its end.</summary>
    public void SaveRewardsConfig()
    {
        configSave.SaveData.RewardConfig = configs.ActionTournamentRewardsConfig.GetUnfoldedCopy(formulas);
        configSave.Save();
    }

    /// <summary>He sees in the table how many points he has now.</summary>
    public void MarkShown()
    {
        (Data.LastShownScore, Data.NeedToShowLeaderboard) = (scoring.CurrentPlayerScore, false);
        save.Save();
    }

    public void Reset()
    {
        save.Reset();
        configSave.Reset();
    }

    /// <summary>The oldest reward for points; null when none waits.</summary>
    public SimpleReward? GetUnclaimedThresholdReward() => Data.UnclaimedThresholdRewards.FirstOrDefault();

    /// <summary>He has got this reward for points.</summary>
    public void ClaimThresholdReward(SimpleReward reward)
    {
        if (!Data.UnclaimedThresholdRewards.Remove(reward)) return;
        Data.ClaimedThreshold++;
        save.Save();
    }

    /// <summary>Settles what the player gets at the end: the rewards for points that were not taken yet, and those for the place.</summary>
    /// <param name="isForfeited">The place brings nothing.</param>
    public void AddFinalEventRewards(bool isForfeited = false)
    {
        var won = (isForfeited ? [] : CurrentRewardsConfig.GetRewardsForPlace(scoring.PlayerPosition)).Concat(Data.UnclaimedThresholdRewards);
        Data.UnclaimedEventRewards =
            [.. won.GroupBy(static reward => reward.ItemId).Select(static same => new SimpleReward(same.Key, same.Sum(static reward => reward.FixedAmount)))];
        (Data.UnclaimedThresholdRewards, Data.FinalRewardAdded, Data.IsForfeited) = ([], true, isForfeited);
        save.Save();
    }

    /// <summary>What waits for him now; claiming does not change this list.</summary>
    public IReadOnlyList<SimpleReward> GetUnclaimedEventRewards() => [.. Data.UnclaimedEventRewards];

    /// <summary>He has got this reward for his place.</summary>
    public void ClaimEventReward(SimpleReward reward)
    {
        if (Data.UnclaimedEventRewards.Remove(reward)) save.Save();
    }

    public void Initialize() => scoring.OnScoreChanged += QueueThresholdRewards;

    private void QueueThresholdRewards()
    {
        var config = CurrentRewardsConfig;
        var reached = config.GetThresholdIdByScore(scoring.CurrentPlayerScore);
        if (reached <= Data.ReachedThreshold) return;
        Data.UnclaimedThresholdRewards.AddRange(config.TournamentThresholdRewards.Take(reached).Skip(Data.ReachedThreshold)
            .Select(static threshold => threshold.Reward));
        (Data.ReachedThreshold, Data.NeedToShowLeaderboard) = (reached, true);
        save.Save();
    }
}
