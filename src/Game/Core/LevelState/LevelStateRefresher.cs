using Farshot.Engine;

namespace Farshot.Game.Core.LevelState;

/// <summary>Forgets the match before as soon as its scene joins the world. Stands in scenes between matches.</summary>
public sealed class LevelStateRefresher : Component
{
    [Inject]
    private void Construct(LevelStateManager state) => state.ClearState();
}
