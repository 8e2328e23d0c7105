using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Leagues;

/// <summary>Reports what happens in the leagues, each time with where the player stands.</summary>
public sealed class LeagueReports(IPublisher publisher, LeagueSaveDataManager saves, LeaguesPlayerPlaceCalculator places, InventoryManager inventory)
{
    public void Send(string name, params ReadOnlySpan<(string Name, object Value)> details)
    {
        Dictionary<string, object> line = new()
        {
            ["LeagueIndex"] = saves.SaveData.LeagueIndex,
            ["Experience"] = inventory.LeaguesPointsWallet.Balance,
            ["PlayerPlace"] = places.GetPlayerPlace() + 1,
        };
        foreach (var (key, value) in details) line[key] = value;
        publisher.TrackCustomEventWithContext($"leagues.{name}", line);
    }
}
