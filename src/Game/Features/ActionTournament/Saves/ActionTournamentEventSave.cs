using Farshot.Game.Core.Saving;
using Farshot.Game.Events;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Save data of the present tournament and the player's participation.</summary>
public sealed class ActionTournamentEventSave : EventSaveData
{
    /// <summary>Id of the tournament in analytics.</summary>
    public Guid Id { get; set; }

    /// <summary>Unset while the player takes part in none.</summary>
    public ActionTournamentType CurrentTournamentType { get; set; }

    /// <summary>Whether the player takes part.</summary>
    public bool IsStarted { get; set; }

    /// <summary>Whether all rewards have been granted.</summary>
    public bool IsFinished { get; set; }

    /// <summary>Start of this tournament, as a timestamp; 0 before the schedule has been read.</summary>
    public long PrevEventStartTimestamp { get; set; }
}

public sealed class ActionTournamentEventSaveManager(DatabaseManager database) : TypedSaveManager<ActionTournamentEventSave>(database)
{
    protected override string Key => "ActionTournament_EventSave";

    public void Reset()
    {
        (SaveData.IsStarted, SaveData.IsFinished, SaveData.Id, SaveData.State) = (false, false, Guid.Empty, EventState.None);
        (SaveData.PrevEventStartTimestamp, SaveData.CurrentTournamentType) = (0, ActionTournamentType.Unset);
        Save();
    }
}
