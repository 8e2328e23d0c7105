namespace Farshot.Engine;

/// <summary>A disposable that runs an action once: the end of a request, a subscription, a hold.</summary>
public sealed class Release(Action action) : IDisposable
{
    private Action? action = action;

    public void Dispose()
    {
        var once = action;
        action = null;
        once?.Invoke();
    }
}
