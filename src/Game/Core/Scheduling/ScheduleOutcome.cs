namespace Farshot.Game.Core.Scheduling;

public enum ScheduleOutcome
{
    Ran,

    /// <summary>It was there already, or should have come at once and could not.</summary>
    Skipped,
    Cancelled,
    Failed,
}
