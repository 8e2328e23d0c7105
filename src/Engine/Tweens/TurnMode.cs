namespace Farshot.Engine.Tweens;

/// <summary>How a rotation tween interprets its angles.</summary>
public enum TurnMode
{
    /// <summary>The shortest rotation, never more than half a turn.</summary>
    Shortest,

    /// <summary>From the present angles to exactly the given ones, possibly over several turns.</summary>
    Exact,

    /// <summary>The angles are added, around the axes of the world.</summary>
    AddInWorld,

    /// <summary>The angles are added, around the object's own axes.</summary>
    AddLocally,
}
