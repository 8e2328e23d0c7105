using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// The view of a feature that a controller shows and disposes. Touches go through it to the scene wherever none of its
/// elements is.
/// </summary>
public abstract class UiScreenBase : Component, IDisposable
{
    private readonly TaskCompletionSource end = new();

    public event Action<UiScreenBase>? OnDisposed;

    /// <summary>Ends when the screen has gone, however that came.</summary>
    public Task WaitWhileActive => end.Task;

    /// <summary>Lets the screen leave, and then disposes it.</summary>
    public void Close() => Entrance.Leave(Object, Dispose);

    public virtual void Dispose()
    {
        if (IsDestroyed) return;
        Object.Destroy();
        OnDisposed.Raise(this, this);
    }

    protected override void OnDestroy() => end.TrySetResult();
}
