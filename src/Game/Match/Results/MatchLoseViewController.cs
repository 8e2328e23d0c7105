using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Items.Economy;
using Farshot.Game.Match.Matchmaking;

namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen after a ladder defeat, with its money. A rewarded video starts the next match directly.</summary>
public sealed class MatchLoseViewController(LoseGameDependencies dependencies, IMatchmakingViewController matchmaking, LevelStateManager state)
    : LoseGameViewControllerBase(dependencies), IMatchLoseViewController
{
    private int paid;
    private bool isRematch;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Rematch", "LevelContext.SaveBucksPoints");
    protected override string RvPlacement => Constants.AdPlacements.LoseMatchRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseMatchFsPlacement;

    public Task Show(int consolation)
    {
        (paid, isRematch) = (consolation, false);
        return Show();
    }

    protected override LostCurrencies CacheLostCurrencies()
    {
        if (paid == 0) return default;
        var economy = Dependencies.Configs.Get<EconomyRemoteConfig>();
        return new(new RewardOffer(new(Constants.Currencies.Money, paid), economy.ShowMultiplierOnLose ? economy.LoseMoneyMultiplier : 1),
            Dependencies.Feats.Model.TotalFeatReward);
    }

    protected override async Task HandleRvWatched()
    {
        isRematch = true; // the league points are kept as well
        state.PlayerLevelState?.LevelHeadshotDamage = 0;
        if (await matchmaking.FindMatch()) Hide();
        else await LoadMainMenu();
    }

    protected override void HandleHidden()
    {
        if (isRematch || Dependencies.Leagues.IsUnlocked) return;
        Dependencies.LeaguePoints.ClearTemporaryExp();
        Dependencies.LeaguePoints.ResetExp();
    }
}
