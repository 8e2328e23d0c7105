using Farshot.Game.Core.Saving;
using Farshot.Game.Events;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Which tournament is held, and whether the player takes part.</summary>
public sealed class ActionTournamentEventSave : EventSaveData
{
    /// <summary>Names the tournament in reports.</summary>
    public Guid Id { get; set; }

    /// <summary>Unset while the player takes part in none.</summary>
    public ActionTournamentType CurrentTournamentType { get; set; }

    /// <summary>The player takes part.</summary>
    public bool IsStarted { get; set; }

    /// <summary>He has had everything that he won in it.</summary>
    public bool IsFinished { get; set; }

    /// <summary>When this tournament began, as a timestamp; 0 before the calendar has been asked.</summary>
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
