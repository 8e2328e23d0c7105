using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>Promotion to the next league: pays all unclaimed rewards, then plays the ceremony.</summary>
public sealed class LeaguesPromotePipelineController(
    LeaguesSystem leagues,
    LeagueSaveDataManager saves,
    LeaguesExperienceManager experience,
    LeagueRewardsManager rewards,
    CasesManager chests,
    RewardPresentation presentation,
    UiManager screens,
    EventsManager events,
    LeagueReports reports)
{
    private bool isRunning;

    /// <summary>Ends when the ceremony has begun. Does nothing if no promotion is available or one is already running.</summary>
    public async Task ExecutePromotePipeline()
    {
        if (isRunning || !experience.IsPromotionOpen) return;
        isRunning = true;
        try
        {
            reports.Send("promote_start", ("PromoteTrigger", "screen"));
            var forgotten = PayRewards();
            if (leagues.IsMaxLevel) CompleteLastLeague();
            else leagues.PromoteToNextLeague();
            await chests.FinishUnfinishedCases(); // the player opens the chest first
            await presentation.Show(forgotten);
            screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup).Celebrate().Forget();
        }
        finally { isRunning = false; }
    }

    /// <returns>The rewards that the player had not claimed, summed up by kind.</returns>
    private IReadOnlyList<ItemReward> PayRewards()
    {
        var last = rewards.LeagueMilestonesAmount - 1;
        List<ItemReward> forgotten = [];
        for (var milestone = 0; milestone < last; milestone++)
            if (rewards.TryClaim(milestone)) forgotten.Add(rewards.GetReward(milestone));
        if (!rewards.IsClaimed(last)) // otherwise the game was closed between the reward and the promotion
        {
            rewards.ReceiveReward(last);
            reports.Send("promote_reward", ("RewardId", rewards.GetReward(last).ItemId));
        }
        return [.. forgotten.GroupBy(static reward => reward.ItemId)
            .Select(static alike => new ItemReward(alike.Key, alike.Sum(static reward => reward.Amount)))];
    }

    private void CompleteLastLeague()
    {
        saves.SaveData.FinalLeagueCompleted = true;
        saves.Save();
        events.Fire(new LeaguePromoteEvent(saves.SaveData.LeagueIndex));
    }
}
