using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// The view of a feature that a controller shows and disposes. Touches go through it to the scene wherever none of its
/// elements is.
/// </summary>
public abstract class UiScreenBase : Component, IDisposable
{
    public event Action<UiScreenBase>? OnDisposed;

    public virtual void Dispose() => Object.Destroy();

    protected override void OnDestroy() => OnDisposed.Raise(this, this);
}
