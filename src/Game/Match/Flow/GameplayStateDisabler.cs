using Farshot.Engine;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Match.Flow;

/// <summary>Says by being there that no match is played. Stands in scenes between matches.</summary>
public sealed class GameplayStateDisabler : Component
{
    [Inject] private readonly GameplayManager games = null!;

    protected override void OnEnable() => games.SetGameplayActive(false);
}
