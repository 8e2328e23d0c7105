using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Controller of the result screen after a defeat in a ranked tourney: shows the money for the rounds survived and for the feats, which a
/// rewarded video doubles.
/// </summary>
public sealed class RudiroLoseViewController(LoseGameDependencies dependencies, IRankedManager tourney, IRewardsManager rewards)
    : LoseGameViewControllerBase(dependencies)
{
    private int paid;
    private int paidForFeats;

    protected override (string Button, string Hint) TextKeys => ("LevelContext.Save", "Tourney.GetYourBucksBack");
    protected override string RvPlacement => Constants.AdPlacements.LoseRudiroRvPlacement;
    protected override string InterstitialPlacement => Constants.AdPlacements.LoseRudiroFsPlacement;
    protected override bool IsRvHidden => tourney.IsTutorial;

    /// <param name="money">What the tourney has already granted; the video grants the same amount again.</param>
    /// <param name="fromFeats">The part of it that feats have earned.</param>
    public Task Show(int money, int fromFeats)
    {
        (paid, paidForFeats) = (money, fromFeats);
        return Show();
    }

    protected override LostCurrencies CacheLostCurrencies() => paid == 0 ? default : new(new RewardOffer(new(Constants.Currencies.Money, paid)), paidForFeats);

    protected override Task HandleRvWatched()
    {
        if (paid > 0)
            rewards.TryReceive(new ItemReward(Constants.Currencies.Money, paid), new(RvPlacement) { RankedContext = RankedContexts.Lose });
        return LoadMainMenu();
    }
}
