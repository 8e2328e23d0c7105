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
    public void Close() => Close(isFollowed: false);

    /// <param name="isFollowed">Another screen is shown now: this one stays visible until the other has appeared.</param>
    public void Close(bool isFollowed) => Entrance.Leave(Object, Dispose, () => isFollowed);

    public virtual void Dispose()
    {
        if (IsDestroyed) return;
        Object.Destroy();
        OnDisposed.Raise(this, this);
    }

    protected override void OnDestroy() => end.TrySetResult();
}
