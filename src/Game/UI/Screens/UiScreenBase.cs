using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// The view of a feature that a controller shows and disposes. Touches go through it to the scene wherever none of its
/// elements is.
/// </summary>
public abstract class UiScreenBase : Component, IDisposable
{
    public event Action<UiScreenBase>? OnDisposed;

    /// <summary>Lets the screen leave, and then disposes it.</summary>
    public void Close() => Entrance.Leave(Object, Dispose);

    public virtual void Dispose()
    {
        if (IsDestroyed) return;
        Object.Destroy();
        OnDisposed.Raise(this, this);
    }
}
