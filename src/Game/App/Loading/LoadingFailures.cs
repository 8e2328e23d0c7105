using Farshot.Engine;
using Farshot.Game.App.Levels;

namespace Farshot.Game.App.Loading;

/// <summary>A way on for the player when a scene could not be opened: once more, or to the main menu, or out.</summary>
public sealed class LoadingFailures(LoadingManager loading, LevelsManager levels, IFailurePrompt prompt, Lifecycle lifecycle) : IInitialize
{
    /// <summary>Off while the game starts: the start asks by itself.</summary>
    public bool IsAsking { get; set; }

    public void Initialize() => loading.LoadFailed += (data, again) =>
    {
        if (IsAsking) Ask(data, again).Forget();
    };

    private async Task Ask(LoadingData data, Func<Task> again)
    {
        var isMenu = data == levels.GetMainMenuData().LoadingData;
        if (await prompt.AskForRetry(isMenu ? IFailurePrompt.Quit : IFailurePrompt.MainMenu)) await again();
        else if (isMenu) lifecycle.Leave();
        else await loading.LoadMainMenuScene();
    }
}
