namespace Farshot.Game.Match.Matchmaking;

/// <summary>The parts of the way to a match; each may run at a speed of its own.</summary>
public enum MatchmakingState
{
    /// <summary>The screen arrives, and somebody is looked for.</summary>
    Appear = 0,

    /// <summary>The opponent is found; three, two, one.</summary>
    CountDown = 1,

    /// <summary>The screen opens on the arena.</summary>
    Finish = 2,
}
