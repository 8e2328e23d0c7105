namespace Farshot.Game.Config.Scheduling;

public enum ScheduleOutcome
{
    Ran,

    /// <summary>It was there already, or should have come at once and could not.</summary>
    Skipped,
    Cancelled,
    Failed,
}
