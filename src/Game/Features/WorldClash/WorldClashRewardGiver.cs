using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Stores the rewards of a week until the player claims them, and grants them.</summary>
public sealed class WorldClashRewardGiver(
    WorldClashMissionsModel missions,
    WorldClashTimeModel time,
    WorldClashRewardSaveManager save,
    WorldClashAnalyticsService analytics,
    CasesConfig chests,
    IRewardsManager rewards)
{
    /// <summary>Order in which the chests are opened; other chests come first.</summary>
    private static readonly string[] PodsOrder =
        ["Silver Chest", "Gold Chest", "Super Chest", "Skill Box", "Level Chest", "SrvCase1", "SrvCase2", "SrvCase3"];

    public bool HasUnfinishedRewards => Unfinished.Any();

    private WorldClashRewardSave Data => save.SaveData;

    private IEnumerable<ItemReward> Unfinished =>
        Data.Pods.Append(new(Constants.Currencies.Money, Data.Money)).Append(new(Constants.Currencies.Gems, Data.Gems))
            .Where(static reward => reward.Amount > 0);

    /// <summary>Adds the rewards of the completed missions, once a week. They are doubled for the winning team.</summary>
    public void CacheNewRewards()
    {
        if (Data.RewardedEventStart == time.EventStartTime) return;
        Data.RewardedEventStart = time.EventStartTime;
        var won = missions.CompletedMissions.SelectMany(missions.GetRewards)
            .ToLookup(static reward => reward.ItemId, reward => reward.Amount * (missions.IsInWinTeam ? 2 : 1));
        Data.Money += won[Constants.Currencies.Money].Sum();
        Data.Gems += won[Constants.Currencies.Gems].Sum();
        var pods = Data.Pods.ToDictionary(static pod => pod.ItemId, static pod => pod.Amount);
        foreach (var item in won)
        {
            if (chests.IsCase(item.Key)) pods[item.Key] = pods.GetValueOrDefault(item.Key) + item.Sum();
            else if (item.Key is not (Constants.Currencies.Money or Constants.Currencies.Gems)) Log.Error($"Reward {item.Key} is not recognized!");
        }
        Data.Pods = [.. pods.OrderBy(static pod => PodsOrder.IndexOf(pod.Key)).Select(static pod => new ItemReward(pod.Key, pod.Value))];
        save.Save();
    }

    /// <summary>Grants all rewards at once, so that no save contains only half of them. Chests are opened automatically.</summary>
    public void GiveRewards()
    {
        var won = Unfinished.ToList();
        if (won.Count == 0 || !rewards.TryReceive(won, new(Placements.WorldClashEventReward))) return;
        (Data.Money, Data.Gems, Data.Pods) = (0, 0, []);
        save.Save();
        foreach (var reward in won) analytics.SendRewardClaim(reward.ItemId, reward.Amount);
    }
}
