using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Controller of the result screen after a defeat in a ranked tourney: shows the money for the rounds survived, which a rewarded video
/// doubles.
/// </summary>
public sealed class RudiroLoseViewController(LoseGameDependencies dependencies, IRankedManager tourney) : LoseGameViewControllerBase(dependencies)
{
    private int again;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Save", "Tourney.GetItTwice");
    protected override string RvPlacement => Constants.AdPlacements.LoseRudiroRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseRudiroFsPlacement;
    protected override bool IsRvHidden => tourney.IsTutorial;

    /// <summary>The tourney has already granted this amount; the video grants the same amount again.</summary>
    protected override LostCurrencies CacheLostCurrencies()
    {
        var paid = tourney.RewardForLose;
        again = paid is { ItemId: Constants.Currencies.Money } ? paid.Amount : 0;
        return new(Consolation: paid is { Amount: > 0 } ? new(paid) : null);
    }

    protected override Task HandleRvWatched()
    {
        if (again > 0)
            Dependencies.Rewards.TryReceive(new ItemReward(Constants.Currencies.Money, again), new(RvPlacement) { RankedContext = RankedContexts.Lose });
        return LoadMainMenu();
    }
}
