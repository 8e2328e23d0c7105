namespace Farshot.Game.Events;

/// <summary>State of a timed event for this player. Saves contain the names.</summary>
public enum EventState
{
    /// <summary>Not evaluated: the player has not entered the main menu yet, or the clock was reset.</summary>
    None = 0,
    Disabled = 1,
    Blocked = 2,

    /// <summary>The player has too few wins for the event to be announced.</summary>
    PromoNotReached = 3,

    /// <summary>Announced, with the number of wins that unlock it.</summary>
    PromoReached = 4,

    /// <summary>Unlocked, between two rounds.</summary>
    Inactive = 5,

    /// <summary>A round is running, but the player has not joined it yet.</summary>
    StartRequired = 6,
    Active = 7,
    FinishRequired = 8,
    Finished = 9,

    /// <summary>The round is over, and its result has not been shown yet.</summary>
    CompleteRequired = 10,
    Complete = 11,
    Waiting = 12,
}
