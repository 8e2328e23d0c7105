using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Match.Flow;

/// <summary>Pays a win: the money of the match with what feats have earned on top, and the items that come now and then.</summary>
public sealed class MatchRewardReceiver(IRewardsManager rewards, ActionFeatsController feats, EventsManager events)
{
    /// <summary>The money of a win, as it is paid and as it is shown.</summary>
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
}
