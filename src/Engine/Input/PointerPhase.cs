namespace Farshot.Engine.Input;

/// <summary>What a pointer does in a frame.</summary>
public enum PointerPhase
{
    /// <summary>A mouse without a pressed button.</summary>
    Hovering,

    Began,
    Moved,
    Held,
    Ended,

    /// <summary>The press is over, but not because the player let go: the window lost it. It never counts as a click.</summary>
    Cancelled,
}
