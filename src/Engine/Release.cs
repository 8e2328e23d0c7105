namespace Farshot.Engine;

/// <summary>Disposable that runs an action once, as to end a request, a subscription or a hold.</summary>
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
