using Farshot.Engine;
using Farshot.Game.App.Levels;

namespace Farshot.Game.App.Loading;

/// <summary>A way on for the player when a scene could not be opened: once more, or to the main menu, or out.</summary>
public sealed class LoadingFailures(LoadingManager loading, LevelsManager levels, IFailurePrompt prompt, Lifecycle lifecycle) : IInitialize
{
    /// <summary>Off while the game starts: the start asks by itself.</summary>
    public bool IsAsking { get; set; }

    public void Initialize() => loading.ShouldRetry = data => IsAsking ? Ask(data) : Task.FromResult(false);

    private async Task<bool> Ask(LoadingData data)
    {
        var isMenu = data == levels.GetMainMenuData().LoadingData;
        if (await prompt.AskForRetry(isMenu ? IFailurePrompt.Quit : IFailurePrompt.MainMenu)) return true;
        if (isMenu) lifecycle.Leave();
        else await loading.LoadMainMenuScene();
        return false;
    }
}
