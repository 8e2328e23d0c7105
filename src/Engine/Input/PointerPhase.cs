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

    /// <summary>The window lost the press before the release. It never counts as a click.</summary>
    Cancelled,
}
