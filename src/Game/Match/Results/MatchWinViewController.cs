using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen after a win: shows the rewards and multiplies them for rewarded videos.</summary>
public sealed class MatchWinViewController(
    UIService screens,
    LoadingManager loading,
    IAdvertisementsManager advertisements,
    RewardDoubling doubling,
    ActionFeatsController feats,
    ItemsCombatHelper combat,
    IReadOnlyList<IWinPoints> points,
    ISurveyManager survey,
    RemoteConfigsManager configs) : ResultViewController<WinGameView>(screens, loading, advertisements)
{
    public const string AssetName = "WinGameView";

    protected override string InterstitialPlacement => Constants.AdPlacements.WinMatchFsPlacement;

    protected override void HandleMenuLoaded() => survey.SchedulePopup();

    public async Task Show(TemporaryLevelInfo match)
    {
        await Wait.While(() => feats.RewardsInProgress);
        var rewards = match.IsTutorial ? [] : GetWonItems(match);
        foreach (var offer in rewards.Where(static offer => offer.Multiplier > 1 || offer.Reward.ItemId == Constants.Currencies.Money))
            Advertisements.HandleRvSourceShown(Constants.AdPlacements.DoubleOf(offer.Reward.ItemId));
        var view = Create(AssetName);
        Present();
        view.Show(new(rewards, combat.GetPlayerBattleItems(match.WeaponType), feats.IsEnabled ? feats.Model.FeatBreakdown : [])
        {
            IsTutorial = match.IsTutorial,
        }, TryMultiplyReward).Forget();
    }

    /// <summary>Call this once for each win: some features grant their points during the call.</summary>
    private List<RewardOffer> GetWonItems(TemporaryLevelInfo match)
    {
        var multiplier = configs.Get<EconomyRemoteConfig>() is { ShowMultiplierOnWin: true } economy ? economy.WinMoneyMultiplier : 1;
        ItemReward[] won = [.. match.WinItems, .. MatchRewardReceiver.GetMoney(match, feats)];
        return
        [
            .. from reward in RewardsCombiner.CombineSameRewards(won.Where(static reward => reward.Amount > 0))
               select new RewardOffer(reward, reward.ItemId == Constants.Currencies.Money ? multiplier : 1),
            .. points.Select(static source => source.GetWon()).OfType<RewardOffer>().Where(static offer => offer.Reward.Amount > 0),
        ];
    }

    private async Task<bool> TryMultiplyReward(WinGameRewardView.ItemsToMultiply wish)
    {
        var reward = wish.Offer.Reward;
        if (!await doubling.TryMultiply(reward, wish.TotalMultiplier, Constants.AdPlacements.DoubleOf(reward.ItemId))) return false;
        points.FirstOrDefault(source => source.ItemId == reward.ItemId)?.HandleMultiplied();
        return true;
    }
}
