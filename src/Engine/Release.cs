namespace Farshot.Engine;

/// <summary>Does something once, when it is disposed: the end of a request, a subscription, a hold.</summary>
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
