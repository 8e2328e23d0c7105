namespace Farshot.Engine.Navigation;

public enum PathStatus
{
    /// <summary>There is no path: none was asked for, or there is no ground where it should begin or end.</summary>
    None,

    /// <summary>It is being searched for.</summary>
    Pending,

    /// <summary>It leads all the way.</summary>
    Complete,

    /// <summary>It ends at the nearest point that can be reached.</summary>
    Partial,
}
