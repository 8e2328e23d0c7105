namespace Farshot.Engine;

/// <summary>Application lifecycle events: paused, resumed, quitting.</summary>
public sealed class Lifecycle
{
    /// <summary>Set by the window while it is minimized or in the background.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            (value ? Paused : Resumed).Raise(this);
        }
    }

    /// <summary>The game has requested its end: the window closes after this frame.</summary>
    public bool IsLeaving { get; private set; }

    public event Action? Paused;
    public event Action? Resumed;

    /// <summary>Raised once, when the game is about to end.</summary>
    public event Action? Quitting;

    /// <summary>Ends the program as closing its window does.</summary>
    public void Leave() => IsLeaving = true;

    internal void Quit()
    {
        Quitting.Raise(this);
        Quitting = null;
    }
}
