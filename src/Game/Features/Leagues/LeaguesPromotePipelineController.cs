using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>Leads the player from a league that he is through into the next one: what he has not taken yet is paid, and everybody cheers.</summary>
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

    /// <summary>Ends when the ceremony has begun. Does nothing while the way up is closed, or taken just now.</summary>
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
            await chests.FinishUnfinishedCases(); // the player looks into his chest first
            await presentation.Show(forgotten);
            screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup).Celebrate().Forget();
        }
        finally { isRunning = false; }
    }

    /// <returns>What the player had left lying on the way, each kind once.</returns>
    private IReadOnlyList<ItemReward> PayRewards()
    {
        var last = rewards.LeagueMilestonesAmount - 1;
        List<ItemReward> forgotten = [];
        for (var milestone = 0; milestone < last; milestone++)
            if (rewards.TryClaim(milestone)) forgotten.Add(rewards.GetReward(milestone));
        if (!rewards.IsClaimed(last)) // else the game ended between the reward and the way up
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
