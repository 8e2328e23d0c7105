using Farshot.Engine;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Clock of the tournaments. The start of the present one is saved, so that a participant can finish it even if the schedule changes. Times
/// are timestamps.
/// </summary>
public sealed class ActionTournamentTimeModel(TimeService time, ActionTournamentEventSaveManager save, ActionTournamentConfigsProvider configs) : IInitialize
{
    private readonly TournamentCalendar calendar = new(configs.MainConfigRemote.StartDaysOfWeek, configs.MainConfigRemote.StartHour);

    public long CurrentTime => time.CurrentTimeStamp;

    /// <summary>Start of the present tournament, or of the last one during a pause; 0 before the first.</summary>
    public long EventStartTime => save.SaveData.PrevEventStartTimestamp;
    public long EventEndTime => EventStartTime + Duration;

    /// <summary>Start of the next tournament; null when no more are held.</summary>
    public long? NextEventTime => IsHeld ? calendar.GetStart(calendar.CountStarts(CurrentTime)) : null;

    /// <summary>Whether the tournament has time left. For participants also when the clock was set back a little before its start.</summary>
    public bool IsCurrentEventInProgress =>
        CurrentTime < EventEndTime && (save.SaveData.IsStarted ? CurrentTime >= EventStartTime - Duration : IsHeld && CurrentTime >= EventStartTime);

    public TimeSpan TimeUntilEventEnd => TimeSpan.FromSeconds(EventEndTime - CurrentTime);

    /// <summary>The elapsed part of the tournament, from 0 to 1.</summary>
    public float CompetitionProgress => IsCurrentEventInProgress ? Math.Clamp((CurrentTime - EventStartTime) / (float)Duration, 0, 1) : 1;

    /// <summary>Number of tournaments before the present one.</summary>
    public int EventsPassedBefore => IsHeld ? Math.Max(0, calendar.CountStarts(EventStartTime) - 1) : 0;

    private int Duration => configs.MainConfigRemote.EventDurationSec;
    private bool IsHeld => configs.MainConfigRemote.StartDaysOfWeek.Count > 0;

    /// <summary>Reads the present tournament from the schedule, unless one is saved.</summary>
    public void Initialize()
    {
        if (!IsHeld) Log.Error("Tournament days are not specified!!!");
        if (EventStartTime == 0) TakeFromCalendar();
        if (save.SaveData.EventDuration == Duration) return;
        save.SaveData.EventDuration = Duration;
        save.Save();
    }

    /// <summary>Advances to the latest tournament, except while the player takes part in the last one.</summary>
    public void TryResetTime()
    {
        if (!save.SaveData.IsStarted && !IsCurrentEventInProgress) TakeFromCalendar();
    }

    private void TakeFromCalendar()
    {
        var begun = IsHeld ? calendar.CountStarts(CurrentTime) : 0;
        var start = begun > 0 ? calendar.GetStart(begun - 1) : 0;
        if (start == EventStartTime) return;
        save.SaveData.PrevEventStartTimestamp = start;
        save.Save();
    }
}
