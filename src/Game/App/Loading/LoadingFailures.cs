using Farshot.Engine;
using Farshot.Game.App.Levels;

namespace Farshot.Game.App.Loading;

/// <summary>Recovery after a scene could not be opened: the player can retry, or return to the main menu, or quit if the main menu itself failed.</summary>
public sealed class LoadingFailures(LoadingManager loading, LevelsManager levels, IFailurePrompt prompt, Lifecycle lifecycle) : IInitialize
{
    /// <summary>Off during the start, which has its own prompt.</summary>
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
