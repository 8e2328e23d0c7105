using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Newtonsoft.Json;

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

    /// <summary>Length of this tournament, in seconds.</summary>
    public int EventDuration { get; set; }

    /// <summary>Version of the event's rules that saved the state.</summary>
    public int EventVersion { get; set; }

    /// <summary>When the player first started the game with this event, as a timestamp.</summary>
    public long FirstLoginTime { get; set; }

    // Part of the records of all recurring events; nothing reads them here.
    [JsonProperty] private bool HasPlayedOnce { get; set; }
    [JsonProperty] private bool HasInitialized => FirstLoginTime != 0;
}

public sealed class ActionTournamentEventSaveManager(DatabaseManager database, TimeService time)
    : TypedSaveManager<ActionTournamentEventSave>(database), IInitialize
{
    protected override string Key => "ActionTournament_EventSave";

    public void Initialize()
    {
        if (SaveData.FirstLoginTime == 0) SaveData.FirstLoginTime = time.CurrentTimeStamp;
    }

    public void Reset()
    {
        SaveData.IsStarted = false;
        SaveData.IsFinished = false;
        SaveData.Id = Guid.Empty;
        SaveData.State = EventState.None;
        (SaveData.PrevEventStartTimestamp, SaveData.EventDuration, SaveData.CurrentTournamentType) = (0, 0, ActionTournamentType.Unset);
        Save();
    }
}
