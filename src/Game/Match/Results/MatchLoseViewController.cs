using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Items.Economy;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen after a ladder defeat, with its money. A rewarded video starts the next match directly.</summary>
public sealed class MatchLoseViewController(
    LoseGameDependencies dependencies,
    MatchmakingViewController matchmaking,
    LevelStateManager state,
    ActionFeatsController feats,
    ILeaguesSystem leagues,
    ILeaguesExperienceHandler leaguePoints,
    RemoteConfigsManager configs) : LoseGameViewControllerBase(dependencies)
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
        var economy = configs.Get<EconomyRemoteConfig>();
        return new(new RewardOffer(new(Constants.Currencies.Money, paid), economy.ShowMultiplierOnLose ? economy.LoseMoneyMultiplier : 1),
            feats.Model.TotalFeatReward);
    }

    protected override async Task HandleRvWatched()
    {
        isRematch = true; // the league points are kept as well
        state.PlayerLevelState?.LevelHeadshotDamage = 0;
        await matchmaking.FindMatch();
        Hide();
    }

    protected override void HandleHidden()
    {
        if (isRematch || leagues.IsUnlocked) return;
        leaguePoints.ClearTemporaryExp();
        leaguePoints.ResetExp();
    }
}
