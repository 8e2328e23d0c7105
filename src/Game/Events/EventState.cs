namespace Farshot.Game.Events;

/// <summary>How far a timed event has come for this player. Saves hold the names.</summary>
public enum EventState
{
    /// <summary>Not decided: the player has not been in the main menu yet, or the clock shows nonsense.</summary>
    None = 0,
    Disabled = 1,
    Blocked = 2,

    /// <summary>He has won too little to hear of it.</summary>
    PromoNotReached = 3,

    /// <summary>He sees what he has to win for it.</summary>
    PromoReached = 4,

    /// <summary>It is open to him and waits for its next start.</summary>
    Inactive = 5,

    /// <summary>It runs, but he has not taken part yet.</summary>
    StartRequired = 6,
    Active = 7,
    FinishRequired = 8,
    Finished = 9,

    /// <summary>It is over, and he has not yet seen how it ended.</summary>
    CompleteRequired = 10,
    Complete = 11,
    Waiting = 12,
}
