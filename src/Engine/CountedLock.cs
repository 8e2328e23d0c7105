namespace Farshot.Engine;

/// <summary>
/// A lock with several owners, as for blocked input or a paused scheduler. It is free when every hold has been disposed. No owner can
/// release the hold of another.
/// </summary>
public sealed class CountedLock
{
    private int count;

    public bool IsHeld => count > 0;

    /// <summary>Raised with true for the first hold, and with false after the last one.</summary>
    public event Action<bool>? Changed;

    public IDisposable Take()
    {
        if (++count == 1) Changed?.Invoke(true);
        return new Release(() =>
        {
            if (--count == 0) Changed?.Invoke(false);
        });
    }
}
