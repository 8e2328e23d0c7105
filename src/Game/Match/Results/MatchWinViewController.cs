using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Features.Survey;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>Shows what a won match has paid, and sells more of it for a video.</summary>
public sealed class MatchWinViewController(
    UIService screens,
    LoadingManager loading,
    IAdvertisementsManager advertisements,
    RewardDoubling doubling,
    ActionFeatsController feats,
    ItemsCombatHelper combat,
    LevelStateManager state,
    IHeadshotEvent headshots,
    ILeaguesSystem leagues,
    ILeaguesExperienceHandler leaguePoints,
    IWorldClash worldClash,
    SurveyManager survey,
    TargetingEventsManager targeting,
    RemoteConfigsManager configs) : ResultViewController<WinGameView>(screens, loading, advertisements), IMatchWinViewController
{
    public const string AssetName = "WinGameView";

    private const float Double = 2;

    protected override string InterstitialPlacement => Constants.AdPlacements.WinMatchFsPlacement;

    public async Task Show(TemporaryLevelInfo match)
    {
        await Wait.While(() => feats.RewardsInProgress);
        var rewards = match.IsTutorial ? [] : GetWonItems(match);
        foreach (var offer in rewards.Where(static offer => offer.Multiplier > 1)) Advertisements.HandleRvSourceShown(PlacementOf(offer.Reward.ItemId));
        var view = Create(AssetName);
        Present();
        view.Show(new(rewards, combat.GetPlayerBattleItems(match.WeaponType), feats.IsEnabled ? feats.Model.FeatBreakdown : []) { IsTutorial = match.IsTutorial }, TryMultiplyReward).Forget();
    }

    /// <summary>Call it once for a win: the event of the teams pays while it is asked.</summary>
    private List<RewardOffer> GetWonItems(TemporaryLevelInfo match)
    {
        List<ItemReward> won = [.. match.WinItems, .. MatchRewardReceiver.GetMoney(match, feats)];
        if (headshots.IsActive) won.Add(new(Constants.Currencies.HeadshotScore, state.PlayerLevelState?.LevelHeadshotDamage ?? 0));
        var boost = 1f;
        if (leagues.IsUnlocked)
        {
            boost = worldClash.MultiplyLeaguePoints();
            won.Add(new(Constants.Currencies.LeaguePoints, leaguePoints.TemporaryExp));
        }
        return
        [
            .. from reward in won
               where reward.Amount > 0
               group reward by reward.ItemId into same
               select new RewardOffer(new(same.Key, same.Sum(static reward => reward.Amount)), MultiplierOf(same.Key), same.Key == Constants.Currencies.LeaguePoints ? boost : 1),
        ];
    }

    /// <summary>What a video makes of a reward; 1 when there is none for it.</summary>
    private float MultiplierOf(string item) => item switch
    {
        Constants.Currencies.Money => configs.Get<EconomyRemoteConfig>() is { ShowMultiplierOnWin: true } economy ? economy.WinMoneyMultiplier : 1,
        Constants.Currencies.HeadshotScore => Double,
        Constants.Currencies.LeaguePoints when worldClash.IsCompetingWithTeam => Double,
        _ => 1,
    };

    protected override void HandleHidden() => survey.SchedulePopup();

    private async Task<bool> TryMultiplyReward(RewardRow.ItemsToMultiply wish)
    {
        var reward = wish.Offer.Reward;
        if (!await doubling.TryMultiply(reward, wish.TotalMultiplier, PlacementOf(reward.ItemId))) return false;
        if (reward.ItemId == Constants.Currencies.HeadshotScore) targeting.SendTargetingEvent(TargetingEventsManager.HeadshotRewardDoubled);
        return true;
    }

    private static string PlacementOf(string item) => item switch
    {
        Constants.Currencies.LeaguePoints => Constants.AdPlacements.DoubleLeaguePointsRvPlacement,
        Constants.Currencies.HeadshotScore => Constants.AdPlacements.DoubleHeadshotScoreRvPlacement,
        Constants.Currencies.Money => Constants.AdPlacements.DoubleMoneyRvPlacement,
        Constants.Currencies.SurvivalKeys => Constants.AdPlacements.DoubleSurvivalKeysRvPlacement,
        _ => Constants.AdPlacements.DoubleUnknownRvPlacement,
    };
}
