using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Leagues;

/// <summary>Reports what happens in the leagues, each time with where the player stands.</summary>
public sealed class LeagueReports(AnalyticsManager analytics, LeagueSaveDataManager saves, LeaguesPlayerPlaceCalculator places, InventoryManager inventory)
{
    public void Send(string name, params ReadOnlySpan<(string Name, object Value)> details) => analytics.Send(
        $"leagues.{name}",
        [("LeagueIndex", saves.SaveData.LeagueIndex), ("Experience", inventory.LeaguesPointsWallet.Balance), ("PlayerPlace", places.GetPlayerPlace() + 1),
            .. details]);
}
