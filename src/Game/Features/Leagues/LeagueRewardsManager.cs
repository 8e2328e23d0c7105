using Farshot.Engine.Canvas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Leagues;

/// <summary>Pays the milestone rewards of the player's league, each once.</summary>
public sealed class LeagueRewardsManager(
    LeaguesConfigsProvider configs,
    LeagueSaveDataManager saves,
    CasesManager chests,
    IRewardsManager rewards,
    RewardsHelper pictures,
    LeagueReports reports)
{
    private LeagueSaveData Save => saves.SaveData;

    public int LeagueMilestonesAmount => Milestones.Count;

    private IReadOnlyList<LeaguesMilestoneReward> Milestones => configs.Leagues[Save.LeagueIndex].MilestoneRewards;

    /// <summary>The reward of a milestone, multiplied if a video was watched.</summary>
    public ItemReward GetReward(int milestone, bool isRv = false)
    {
        var reward = Milestones[milestone];
        var amount = chests.IsCase(reward.ItemKey) ? 1 : reward.Amount;
        return new(reward.ItemKey, isRv ? (int)(amount * LeaguesConfigsProvider.RewardRvMultiplier) : amount);
    }

    /// <summary>The position of a milestone in the league, from 0 to 1.</summary>
    public float ShareOf(int milestone) => configs.Leagues[Save.LeagueIndex].ShareOf(milestone);

    /// <summary>The picture of the reward at the end of a league.</summary>
    public Task<Picture> GetPrizePicture(int league) => GetPicture(configs.Leagues[league].MilestoneRewards[^1]);

    public Task<Picture> GetPicture(int milestone) => GetPicture(Milestones[milestone]);

    public bool IsReached(int milestone) => milestone < Save.MilestoneIndex;

    public bool IsClaimed(int milestone) => Save.LeagueLevelRewardsClaimed[milestone];

    /// <summary>Whether the milestone is reached and its reward not claimed yet.</summary>
    public bool CheckRewardClaimable(int milestone) => IsReached(milestone) && !IsClaimed(milestone);

    /// <summary>Like <see cref="CheckRewardClaimable"/>, but only after the progress animation has reached the milestone.</summary>
    public bool CheckRewardTemporaryClaimable(int milestone) => milestone < Save.MilestoneTemporaryIndex && !IsClaimed(milestone);

    /// <summary>Claims a milestone's reward if it is available.</summary>
    public bool TryClaim(int milestone, bool isRv = false)
    {
        if (!CheckRewardClaimable(milestone) || !ReceiveReward(milestone, isRv)) return false;
        reports.Send("reward_claim", ("MilestoneIndex", milestone), ("SubSource", isRv ? "rv" : "free"));
        return true;
    }

    /// <summary>Pays a milestone's reward without a check, and marks it as claimed.</summary>
    public bool ReceiveReward(int milestone, bool isRv = false)
    {
        if (!rewards.TryReceive(GetReward(milestone, isRv), new(isRv ? Placements.LeaguesRewardedVideo : Placements.Leagues))) return false;
        Save.LeagueLevelRewardsClaimed[milestone] = true;
        saves.Save();
        return true;
    }

    private async Task<Picture> GetPicture(LeaguesMilestoneReward reward) => await pictures.GetSpriteAsync(reward.ItemKey) ?? PlaceIcons.Gift;
}
