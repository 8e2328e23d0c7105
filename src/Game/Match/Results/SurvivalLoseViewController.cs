using Farshot.Game.Core;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen at the end of a survival: the energy is lost unless the player restarts for a rewarded video.</summary>
public sealed class SurvivalLoseViewController(LoseGameDependencies dependencies, ISurvivalRankedManager survival) : LoseGameViewControllerBase(dependencies)
{
    protected override (string Button, string Hint) TextKeys => ("LevelContext.Rematch", "Tourney.GetYourEnergyBack");
    protected override string RvPlacement => Constants.AdPlacements.LoseSurvivalRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseSurvivalFsPlacement;

    protected override bool PaysMoney => false;
    protected override bool IsRvHidden => !survival.CanRematch;

    protected override LostCurrencies CacheLostCurrencies() => new(Lost: new(Constants.Currencies.SurvivalEnergy, survival.LastSpentEnergy));

    /// <summary>Starts a new survival; returns to the menu only if that fails.</summary>
    protected override async Task HandleRvWatched()
    {
        if (await survival.Restart()) Hide();
        else await LoadMainMenu();
    }
}
