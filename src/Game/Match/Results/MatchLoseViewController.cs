using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>A defeat on the ladder: it pays a little, exactly once, and a video leads straight into the next match.</summary>
public sealed class MatchLoseViewController(LoseGameDependencies dependencies, EconomyManager economy, IMatchmakingViewController matchmaking,
    LevelStateManager state)
    : LoseGameViewControllerBase(dependencies), IMatchLoseViewController
{
    private int owed; // the money of the defeat, until it is paid
    private bool isRematch;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Rematch", "LevelContext.SaveBucksPoints");
    protected override string RvPlacement => Constants.AdPlacements.LoseMatchRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseMatchFsPlacement;

    private EconomyRemoteConfig Config => Dependencies.Configs.Get<EconomyRemoteConfig>();

    public void Owe()
    {
        Pay();
        owed = Config.GiveSoftCurrencyOnLose ? economy.GetCurrentMatchLoseMoney() + Dependencies.Feats.Model.TotalFeatReward : 0;
        isRematch = false;
        Dependencies.Lifecycle.Quitting += Pay;
    }

    public void Pay() => Pay(Placements.LoseScreen);

    protected override LostCurrencies CacheLostCurrencies() =>
        owed > 0 ? new(new RewardOffer(new(Constants.Currencies.Money, owed), Config.ShowMultiplierOnLose ? Config.LoseMoneyMultiplier : 1),
            Dependencies.Feats.Model.TotalFeatReward) : default;

    protected override async Task HandleRvWatched()
    {
        Pay(Placements.Rematch);
        isRematch = true; // the points are saved too
        state.PlayerLevelState?.LevelHeadshotDamage = 0;
        if (await matchmaking.FindMatch()) Hide();
        else await LoadMainMenu();
    }

    protected override void HandleHidden()
    {
        Pay();
        if (isRematch || Dependencies.Leagues.IsUnlocked) return;
        Dependencies.LeaguePoints.ClearTemporaryExp();
        Dependencies.LeaguePoints.ResetExp();
    }

    private void Pay(string placement)
    {
        var money = owed;
        owed = 0;
        Dependencies.Lifecycle.Quitting -= Pay;
        if (money > 0) Dependencies.Rewards.TryReceive(new ItemReward(Constants.Currencies.Money, money), new(placement));
    }
}
