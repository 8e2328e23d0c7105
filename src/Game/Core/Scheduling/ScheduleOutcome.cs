namespace Farshot.Game.Core.Scheduling;

/// <summary>Result of a task in the queue of popups.</summary>
public enum ScheduleOutcome
{
    Ran,

    /// <summary>It was scheduled already, or it was due at once and the scheduler was busy.</summary>
    Skipped,
    Cancelled,
    Failed,
}
