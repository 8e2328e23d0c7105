namespace Farshot.Game.Core.Scheduling;

/// <summary>How soon a popup comes among those that wait.</summary>
public enum ScheduleOrder
{
    LowPriority = 0,
    NormalPriority = 10,
    ModeratePriority = 20,
    HighPriority = 30,
    HighestPriority = 40,

    /// <summary>At once or not at all: an answer to the player's click.</summary>
    ImmediatePriority = int.MaxValue,
}
