namespace Farshot.Game.Features.WorldClash;

/// <summary>Phase of the race for the boost. Analytics contain the names.</summary>
public enum BoosterPhase
{
    /// <summary>Not evaluated yet.</summary>
    None = 0,

    /// <summary>Both teams collect points for the boost.</summary>
    Score = 1,

    /// <summary>One team has the boost.</summary>
    Active = 2,
}
