using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Items.Economy;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>A defeat on the ladder: it pays a little, exactly once, and a video leads straight into the next match.</summary>
public sealed class MatchLoseViewController(LoseGameDependencies dependencies, EconomyManager economy, IMatchmakingViewController matchmaking, LevelStateManager state)
    : LoseGameViewControllerBase(dependencies), IMatchLoseViewController
{
    private int owed; // the money of the defeat, until it is paid

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Rematch", "LevelContext.SaveBucksPoints");
    protected override string RvPlacement => Constants.AdPlacements.LoseMatchRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseMatchFsPlacement;

    protected override LostCurrencies CacheLostCurrencies()
    {
        var config = Dependencies.Configs.Get<EconomyRemoteConfig>();
        owed = config.GiveSoftCurrencyOnLose ? economy.GetCurrentMatchLoseMoney() + Dependencies.Feats.Model.TotalFeatReward : 0;
        Dependencies.Lifecycle.Quitting += Pay; // it belongs to the player, however he leaves
        return owed > 0 ? new(new RewardOffer(new(Constants.Currencies.Money, owed), config.ShowMultiplierOnLose ? config.LoseMoneyMultiplier : 1)) : default;
    }

    protected override async Task HandleRvWatched()
    {
        Pay(Placements.Rematch);
        if (state.PlayerLevelState is { } played) played.LevelHeadshotDamage = 0;
        if (await matchmaking.FindMatch()) Hide();
        else await LoadMainMenu();
    }

    protected override void HandleHidden()
    {
        Dependencies.Lifecycle.Quitting -= Pay;
        Pay();
        if (Dependencies.Leagues.IsUnlocked) return;
        Dependencies.LeaguePoints.ClearTemporaryExp();
        Dependencies.LeaguePoints.ResetExp();
    }

    private void Pay() => Pay(Placements.LoseScreen);

    private void Pay(string placement)
    {
        var money = owed;
        owed = 0;
        if (money > 0) Dependencies.Inventory.AddItem(Constants.Currencies.Money, money, new(placement));
    }
}
