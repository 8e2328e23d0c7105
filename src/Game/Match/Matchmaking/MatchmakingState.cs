namespace Farshot.Game.Match.Matchmaking;

/// <summary>Phases of matchmaking; each has its own speed.</summary>
public enum MatchmakingState
{
    /// <summary>The screen opens, and the search runs.</summary>
    Appear = 0,

    /// <summary>The opponent is shown, followed by a countdown from three.</summary>
    CountDown = 1,

    /// <summary>The screen opens up and shows the arena.</summary>
    Finish = 2,
}
