using Farshot.Engine;

namespace Farshot.Game.Match.Progress;

/// <summary>Marks in <see cref="GameplayManager"/> that no match is prepared or played; part of scenes without a match.</summary>
public sealed class GameplayStateDisabler : Component
{
    [Inject] private readonly GameplayManager games = null!;

    protected override void OnEnable() => games.SetGameplayActive(false);
}
