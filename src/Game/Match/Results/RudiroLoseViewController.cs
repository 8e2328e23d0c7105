using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Results;

/// <summary>A defeat in the ring: the tourney's money is gone, unless the player gets it back for a video.</summary>
public sealed class RudiroLoseViewController(LoseGameDependencies dependencies, IRankedManager tourney) : LoseGameViewControllerBase(dependencies)
{
    private ItemReward? lost;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Save", "Tourney.GetYourBucksBack");
    protected override string RvPlacement => Constants.AdPlacements.LoseRudiroRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseRudiroFsPlacement;
    protected override bool IsRvHidden => tourney.IsTutorial;

    /// <summary>Nothing of it is paid here without the video.</summary>
    protected override LostCurrencies CacheLostCurrencies()
    {
        lost = tourney.RewardForLose;
        if (lost is { ItemId: Constants.Currencies.Money }) lost = lost with { Amount = lost.Amount + Dependencies.Feats.Model.TotalFeatReward };
        return new(Lost: IsRvHidden ? null : lost);
    }

    protected override Task HandleRvWatched()
    {
        if (lost is { ItemId: Constants.Currencies.Money, Amount: > 0 })
            Dependencies.Inventory.AddItem(lost.ItemId, lost.Amount, new(RvPlacement) { RankedContext = "Lose" });
        return LoadMainMenu();
    }
}
