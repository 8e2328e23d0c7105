using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Leagues;

/// <summary>Analytics of the leagues; each event contains the player's league, place and points.</summary>
public sealed class LeagueReports(AnalyticsManager analytics, LeagueSaveDataManager saves, LeaguesPlayerPlaceCalculator places, InventoryManager inventory)
{
    public void Send(string name, params ReadOnlySpan<(string Name, object Value)> details) => analytics.Send(
        $"leagues.{name}",
        [("LeagueIndex", $"{saves.SaveData.LeagueIndex}"), ("Experience", $"{inventory.LeaguesPointsWallet.Balance}"),
            ("PlayerPlace", $"{places.GetPlayerPlace() + 1}"), .. details]);
}
