namespace Farshot.Game.Features.WorldClash;

/// <summary>What the teams do at the moment. Reports hold the names.</summary>
public enum BoosterPhase
{
    /// <summary>Nobody has looked yet.</summary>
    None = 0,

    /// <summary>They race for the boost.</summary>
    Score = 1,

    /// <summary>One of them has it.</summary>
    Active = 2,
}
