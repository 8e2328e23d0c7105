using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>Base of views that a controller shows and disposes. Touches outside its elements reach the scene.</summary>
public abstract class UiScreenBase : Component, IDisposable
{
    private readonly TaskCompletionSource end = new();

    public event Action<UiScreenBase>? OnDisposed;

    /// <summary>Completes when the screen is gone, for whatever reason.</summary>
    public Task WaitWhileActive => end.Task;

    /// <summary>Plays the closing animation and then disposes the screen.</summary>
    public void Close() => Entrance.Leave(Object, Dispose);

    public virtual void Dispose()
    {
        if (IsDestroyed) return;
        Object.Destroy();
        OnDisposed.Raise(this, this);
    }

    protected override void OnDestroy() => end.TrySetResult();
}
