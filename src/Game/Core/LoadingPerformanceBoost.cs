using Farshot.Engine;
using Farshot.Engine.Assets;

namespace Farshot.Game.Core;

/// <summary>
/// While anybody holds it, loading may take the processor's cores for itself: nobody looks at a smooth picture behind a
/// loading screen. Whoever sets the picture's quality leaves it alone meanwhile.
/// </summary>
public sealed class LoadingPerformanceBoost
{
    private readonly Holds holds = new();

    public LoadingPerformanceBoost(AssetCache assets) => holds.Changed += isOn =>
    {
        assets.IsHurried = isOn;
        (isOn ? Activated : Deactivated).Raise(this);
    };

    public event Action? Activated;
    public event Action? Deactivated;

    public bool IsActive => holds.IsHeld;

    public IDisposable Acquire() => holds.Take();
}
