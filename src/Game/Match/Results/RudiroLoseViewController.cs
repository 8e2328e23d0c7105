using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>A defeat in the ring: the tourney pays for the rounds that the player has stood, and a video pays him as much again.</summary>
public sealed class RudiroLoseViewController(LoseGameDependencies dependencies, IRankedManager tourney) : LoseGameViewControllerBase(dependencies)
{
    private int again;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Save", "Tourney.GetItTwice");
    protected override string RvPlacement => Constants.AdPlacements.LoseRudiroRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseRudiroFsPlacement;
    protected override bool IsRvHidden => tourney.IsTutorial;

    /// <summary>The tourney has paid it already, and the video pays the same amount again.</summary>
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
