using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Survival;

/// <summary>Analytics events of the survival event, each with the player's present standing.</summary>
public sealed class SurvivalReports(AnalyticsManager analytics, SurvivalSaveDataManager save, SurvivalEnergyManager energy, SurvivalScoreManager scores,
    InventoryManager inventory) : ISurvivalReports
{
    private SurvivalSaveData Data => save.SaveData;

    public void Send(string name, params ReadOnlySpan<(string Name, object Value)> details) => analytics.Send($"srv.{name}",
        [("EventId", $"{Data.Id}"), ("EventState", $"{Data.State}"), ("MatchesCount", $"{Data.MatchesCount}"), ("Energy", $"{energy.Energy}"), .. Standing,
            ("PlayerKeys", $"{inventory.SurvivalKeysWallet.Balance}"), ("IsCalendar", "False"), .. details]);

    public void CountMatch()
    {
        Data.MatchesCount++;
        save.Save();
    }

    public void SendMatch(string name, params ReadOnlySpan<(string Name, object Value)> details) => analytics.Send($"srv.{name}",
        [("srv_event_id", $"{Data.Id}"), ("srv_is_active", $"{Data.State}"), ("srv_matches_count", $"{Data.MatchesCount}"), .. details]);

    /// <summary>Empty while there is no leaderboard.</summary>
    private (string, object)[] Standing => Data.State is EventState.Active or EventState.CompleteRequired
        ? [("PlayerScore", $"{scores.Score}"), ("PlayerPlace", $"{scores.GetPlayerPlace()}")] : [];
}
