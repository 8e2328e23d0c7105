namespace Farshot.Game.Core.Scheduling;

/// <summary>Priority of a scheduled popup.</summary>
public enum ScheduleOrder
{
    LowPriority = 0,
    NormalPriority = 10,
    ModeratePriority = 20,
    HighPriority = 30,
    HighestPriority = 40,

    /// <summary>At once or not at all: a response to a click.</summary>
    ImmediatePriority = int.MaxValue,
}
