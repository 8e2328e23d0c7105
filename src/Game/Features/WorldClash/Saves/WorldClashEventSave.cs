using Farshot.Game.Core.Saving;
using Farshot.Game.Events;
using Newtonsoft.Json;

namespace Farshot.Game.Features.WorldClash.Saves;

public sealed class WorldClashEventSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashEventSave>(database)
{
    protected override string Key => "WorldClash_Event";

    /// <summary>Resets the state at the end of the player's week.</summary>
    public void Reset()
    {
        var data = SaveData;
        data.State = EventState.None;
        data.Id = Guid.Empty;
        data.IsStarted = false;
        data.IsFinished = false;
        data.PrevEventStartTimestamp = 0;
        data.AnnouncedStartTimestamp = 0;
        data.IsCompetitionStartedSent = data.IsCompletedMissionsSent = data.TeamSelectionTutorialPassed = false;
        Save();
    }
}

/// <summary>Save data of the player's progress in the current week.</summary>
public sealed class WorldClashEventSave : EventSaveData
{
    /// <summary>Id of the week in analytics.</summary>
    public Guid Id { get; set; }

    /// <summary>The start of the week that <see cref="Id"/> names.</summary>
    public long AnnouncedStartTimestamp { get; set; }

    /// <summary>Whether the player takes part.</summary>
    public bool IsStarted { get; set; }

    /// <summary>Whether the player has seen the result.</summary>
    public bool IsFinished { get; set; }

    /// <summary>Start of the week in which the player takes part, as a timestamp; 0 for none.</summary>
    public long PrevEventStartTimestamp { get; set; }

    /// <summary>When the event was first initialized for the player, as a timestamp.</summary>
    public long FirstLoginTime { get; set; }

    /// <summary>Version of the event's rules that saved the state.</summary>
    public int EventVersion { get; set; }

    /// <summary>Whether the player has seen the tutorial of the team selection.</summary>
    public bool TeamSelectionTutorialPassed { get; set; }

    // Flags of the analytics events already sent for this week.
    public bool IsCompetitionStartedSent { get; set; }
    public bool IsCompletedMissionsSent { get; set; }

    // Part of the records of all recurring events; nothing reads them here.
    [JsonProperty] private bool HasPlayedOnce { get; set; }
    [JsonProperty] private bool HasInitialized => FirstLoginTime != 0;
}
