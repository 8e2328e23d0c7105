using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Flow;

/// <summary>Grants the rewards of ladder matches: money including that of feats and, for some wins, items.</summary>
public sealed class MatchRewardReceiver(
    IRewardsManager rewards,
    ActionFeatsController feats,
    EconomyManager economy,
    RemoteConfigsManager configs,
    EventsManager events)
{
    /// <summary>The money of a win, both for granting and for display.</summary>
    public static IReadOnlyList<ItemReward> GetMoney(TemporaryLevelInfo match, ActionFeatsController feats)
    {
        IReadOnlyList<ItemReward> money = [new(Constants.Currencies.Money, match.WinMoney)];
        return feats.IsEnabled ? feats.Model.AddRewardTo(money) : money;
    }

    public void ReceiveReward(TemporaryLevelInfo match, string placement)
    {
        var money = GetMoney(match, feats);
        if (rewards.TryReceive(money, new(placement))) events.Fire(new ReceiveWinMoneyEvent(money[0].Amount));
        else Log.Error($"The money for a win could not be given: {money[0]}");
        rewards.TryReceive(match.WinItems, new(placement));
    }

    /// <summary>Grants the money for a defeat.</summary>
    /// <returns>The granted amount.</returns>
    public int ReceiveConsolation()
    {
        if (!configs.Get<EconomyRemoteConfig>().GiveSoftCurrencyOnLose) return 0;
        var money = economy.GetCurrentMatchLoseMoney() + feats.Model.TotalFeatReward;
        return money > 0 && rewards.TryReceive(new ItemReward(Constants.Currencies.Money, money), new(Placements.LoseScreen)) ? money : 0;
    }
}
