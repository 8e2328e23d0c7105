using Farshot.Game.Core.Saving;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash;

public sealed class WorldClashEventSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashEventSave>(database)
{
    protected override string Key => "WorldClash_Event";

    /// <summary>The week is over for the player.</summary>
    public void Reset()
    {
        var data = SaveData;
        (data.State, data.Id, data.IsStarted, data.IsFinished, data.PrevEventStartTimestamp) = (EventState.None, Guid.Empty, false, false, 0);
        data.AnnouncedStartTimestamp = 0;
        data.IsCompetitionStartedSent = data.IsCompletedMissionsSent = data.TeamSelectionTutorialPassed = false;
        Save();
    }
}

/// <summary>How far the player has come in the current week.</summary>
public sealed class WorldClashEventSave : EventSaveData
{
    /// <summary>Names the week in reports.</summary>
    public Guid Id { get; set; }

    /// <summary>The start of the week that <see cref="Id"/> names.</summary>
    public long AnnouncedStartTimestamp { get; set; }

    /// <summary>The player takes part.</summary>
    public bool IsStarted { get; set; }

    /// <summary>He has seen how it ended.</summary>
    public bool IsFinished { get; set; }

    /// <summary>When the week began in which he takes part, as a timestamp; 0 while there is none.</summary>
    public long PrevEventStartTimestamp { get; set; }

    /// <summary>He has seen how a team is chosen.</summary>
    public bool TeamSelectionTutorialPassed { get; set; }

    // What has been reported of this week.
    public bool IsCompetitionStartedSent { get; set; }
    public bool IsCompletedMissionsSent { get; set; }
}
