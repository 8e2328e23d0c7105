using Farshot.Engine;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// The clock of the tournaments. The start of the present one is kept, so that whoever takes part can finish it whatever the
/// calendar says by then. Times are timestamps.
/// </summary>
public sealed class ActionTournamentTimeModel(TimeService time, ActionTournamentEventSaveManager save, ActionTournamentConfigsProvider configs) : IInitialize
{
    private readonly TournamentCalendar calendar = new(configs.MainConfigRemote.StartDaysOfWeek, configs.MainConfigRemote.StartHour);

    public long CurrentTime => time.CurrentTimeStamp;

    /// <summary>Of the present tournament, or of the last one while none is held; 0 before the first.</summary>
    public long EventStartTime => save.SaveData.PrevEventStartTimestamp;
    public long EventEndTime => EventStartTime + Duration;

    /// <summary>When the next one begins; null when no more are held.</summary>
    public long? NextEventTime => IsHeld ? calendar.GetStart(calendar.CountStarts(CurrentTime)) : null;

    /// <summary>The tournament has time left. For who takes part, also when the clock has been set back a little before its start.</summary>
    public bool IsCurrentEventInProgress =>
        CurrentTime < EventEndTime && (save.SaveData.IsStarted ? CurrentTime >= EventStartTime - Duration : IsHeld && CurrentTime >= EventStartTime);

    public TimeSpan TimeUntilEventEnd => TimeSpan.FromSeconds(EventEndTime - CurrentTime);

    /// <summary>How much of the tournament is over, from 0 to 1.</summary>
    public float CompetitionProgress => IsCurrentEventInProgress ? Math.Clamp((CurrentTime - EventStartTime) / (float)Duration, 0, 1) : 1;

    /// <summary>How many tournaments there have been before the present one.</summary>
    public int EventsPassedBefore => IsHeld ? Math.Max(0, calendar.CountStarts(EventStartTime) - 1) : 0;

    private int Duration => configs.MainConfigRemote.EventDurationSec;
    private bool IsHeld => configs.MainConfigRemote is { IsEnabled: true, StartDaysOfWeek.Count: > 0 };

    /// <summary>Looks for the present tournament in the calendar, unless one is kept.</summary>
    public void Initialize()
    {
        if (EventStartTime == 0) TakeFromCalendar();
    }

    /// <summary>Moves on to the tournament that has begun since; not while the player takes part in the last one.</summary>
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
