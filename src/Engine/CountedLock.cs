namespace Farshot.Engine;

/// <summary>
/// A counted lock with several owners: blocked input, a paused scheduler, a held loading screen. It is free again when
/// every hold has been disposed; no owner can release the hold of another.
/// </summary>
public sealed class CountedLock
{
    private int count;

    public bool IsHeld => count > 0;

    /// <summary>Raised when the first hold comes (true) and when the last one has gone (false).</summary>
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
