using Farshot.Engine;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Counts the league points that the player wins for his team.</summary>
public sealed class TeamContribution(
    InventoryManager inventory,
    WorldClashDataModel model,
    WorldClashStatusProvider status,
    WorldClashAnalyticsService analytics) : IInitialize
{
    public void Initialize() => inventory.LeaguesPointsWallet.BalanceChanged += Count;

    /// <summary>What the boost adds is no achievement: neither the points themselves, nor the half of them that a video has doubled. Nor is what
    /// keeps the player in his place when leagues take more points than before.</summary>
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
