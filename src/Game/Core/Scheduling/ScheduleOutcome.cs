namespace Farshot.Game.Core.Scheduling;

public enum ScheduleOutcome
{
    Ran,

    /// <summary>It was scheduled already, or it was due at once and the scheduler was busy.</summary>
    Skipped,
    Cancelled,
    Failed,
}
