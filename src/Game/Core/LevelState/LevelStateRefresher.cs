using Farshot.Engine;

namespace Farshot.Game.Core.LevelState;

/// <summary>Clears the state of the last match when its scene opens. Belongs to scenes between matches.</summary>
public sealed class LevelStateRefresher : Component
{
    [Inject] private readonly LevelStateManager state = null!;

    protected override void OnCreate() => state.ClearState();
}
