using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Results;

/// <summary>Shows a defeat, pays what it is worth exactly once, and leads to the lobby or straight into the next match.</summary>
public sealed class MatchLoseViewController(
    UIService screens,
    LoadingManager loading,
    IAdvertisementsManager advertisements,
    RewardDoubling doubling,
    IMatchmakingViewController matchmaking,
    EconomyManager economy,
    ActionFeatsController feats,
    InventoryManager inventory,
    LevelStateManager state,
    ILeaguesSystem leagues,
    ILeaguesExperienceHandler leaguePoints,
    DataManager registry,
    Lifecycle lifecycle,
    RemoteConfigsManager configs) : ResultViewController<LoseGameView>(screens, loading, advertisements), IMatchLoseViewController
{
    public const string AssetName = "LoseGameView";

    private const float FadeSeconds = 0.6f;
    private const float RiseSeconds = 8;
    private const string DoublePlacement = "LoseDoubleMoney";

    private int owed; // the money of the defeat, until it is paid

    protected override string InterstitialPlacement => Constants.AdPlacements.LoseMatchFsPlacement;

    public async Task Show()
    {
        var config = configs.Get<EconomyRemoteConfig>();
        var view = Create(AssetName);
        owed = config.GiveSoftCurrencyOnLose ? economy.GetCurrentMatchLoseMoney() + feats.Model.TotalFeatReward : 0;
        lifecycle.Quitting += Pay;
        await LookAtPlayer();
        if (View != view) return; // the player has left meanwhile
        Present();
        view.OnRvClicked += () => PlayAgain().Forget();
        var multiplier = config.ShowMultiplierOnLose ? config.LoseMoneyMultiplier : 1;
        var lost = leagues.IsUnlocked ? leaguePoints.TemporaryExp : 0;
        Advertisements.HandleRvSourceShown(Constants.AdPlacements.LoseMatchRvPlacement);
        view.Show(
            owed > 0 ? new(new(Constants.Currencies.Money, owed), multiplier) : null,
            feats.IsEnabled ? feats.Model.TotalFeatReward : 0,
            lost > 0 ? new(new(Constants.Currencies.LeaguePoints, -lost)) : null,
            wish => doubling.TryMultiply(wish.Offer.Reward, wish.TotalMultiplier, DoublePlacement)).Forget();
    }

    protected override void HandleHidden()
    {
        lifecycle.Quitting -= Pay;
        Pay();
        if (!leagues.IsUnlocked) leaguePoints.ClearTemporaryExp();
    }

    private void Pay() => Pay(Placements.LoseScreen);

    private void Pay(string placement)
    {
        var money = owed;
        owed = 0;
        if (money > 0) inventory.AddItem(Constants.Currencies.Money, money, new(placement));
    }

    /// <summary>A result is told also where there is no camera for it.</summary>
    private async Task LookAtPlayer()
    {
        if (registry.GetData<ICamerasController>(ICamerasController.Id) is not { } cameras) return;
        try { await cameras.SetLoseGameCameraActive(FadeSeconds, (4, 8), RiseSeconds); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error("The view does not come to the fallen player", error); }
    }

    private async Task PlayAgain()
    {
        if (!TryLeave()) return;
        if (!await Advertisements.ShowRewarded(Constants.AdPlacements.LoseMatchRvPlacement))
        {
            Stay();
            return;
        }
        Pay(Placements.Rematch);
        if (state.PlayerLevelState is { } played) played.LevelHeadshotDamage = 0;
        try
        {
            if (await matchmaking.FindMatch()) Hide();
            else await LoadMainMenu();
        }
        catch (Exception error)
        {
            Log.Error("There is no rematch", error);
            await LoadMainMenu();
        }
    }
}
