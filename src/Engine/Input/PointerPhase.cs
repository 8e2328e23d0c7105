namespace Farshot.Engine.Input;

/// <summary>Change of a pointer in a frame.</summary>
public enum PointerPhase
{
    /// <summary>A mouse without a pressed button.</summary>
    Hovering,

    Began,
    Moved,
    Held,
    Ended,

    /// <summary>The press was interrupted, as when the window lost the focus. It never counts as a click.</summary>
    Cancelled,
}
