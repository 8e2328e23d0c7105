/*
 * Loads the menu scene as a step of a match and passes that load's own answer on.
 */
using Farshot.Engine;
using Farshot.Game.App.Loading;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Leads back to the menu.</summary>
public sealed class LoadMainMenuBehaviour : IGameplayBehaviour
{
    [Inject] private readonly LoadingManager loading = null!;

    public Task<bool> Execute(CancellationToken cancel) => loading.LoadMainMenuScene();
}
