using Farshot.Engine;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Adds the league points that the player wins to the team's score.</summary>
public sealed class TeamContribution(
    InventoryManager inventory,
    WorldClashDataModel model,
    WorldClashStatusProvider status,
    WorldClashAnalyticsService analytics) : IInitialize
{
    public void Initialize() => inventory.LeaguesPointsWallet.BalanceChanged += Count;

    /// <summary>
    /// Points added by the boost do not count: neither the bonus itself, nor the half of it that a video has doubled. Nor do points that keep
    /// the player's rank when leagues require more points than before.
    /// </summary>
    private void Count(ItemChange change)
    {
        if (change.Delta <= 0 || change.Payload.Placement is Placements.WorldClashBoost or Placements.Undefined || !status.IsCompetingWithTeam) return;
        var points = (int)change.Delta;
        if (change.Payload.SubPlacement is SubPlacements.DoubleButton)
        {
            analytics.SendRvPointsReceived(points);
            if (status.IsOnBoostTeam) points = (int)Math.Round(points / 2.0);
        }
        model.ContributePlayerScore(points);
    }
}
