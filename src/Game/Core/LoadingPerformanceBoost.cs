using Farshot.Engine;
using Farshot.Engine.Assets;

namespace Farshot.Game.Core;

/// <summary>
/// Gives loading all processor cores while it is held: frame times do not matter behind a loading screen. The quality settings stay
/// unchanged meanwhile.
/// </summary>
public sealed class LoadingPerformanceBoost
{
    private readonly CountedLock holds = new();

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
