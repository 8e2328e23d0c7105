namespace Farshot.Game.Core.Logging;

/// <summary>Topics of the debug log.</summary>
public enum DebugContext
{
    No = 0,

    /// <summary>All timed events.</summary>
    Events = 1,
    Headshot = 2,
    HeadshotV2 = 3,
    Survival = 4,
    Scheduler = 5,
    WorldClash = 6,
    ActionTournament = 7,
}
