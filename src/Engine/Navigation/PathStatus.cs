namespace Farshot.Engine.Navigation;

/// <summary>Result of a path search.</summary>
public enum PathStatus
{
    /// <summary>No path was requested, or there is no ground at its start or end.</summary>
    None,

    /// <summary>The search is running.</summary>
    Pending,

    /// <summary>The path reaches the destination.</summary>
    Complete,

    /// <summary>The path ends at the nearest reachable point.</summary>
    Partial,
}
