namespace Farshot.Game.Config.Loading;

/// <summary>The destinations that every part of the game knows.</summary>
public sealed class LoadingConfig
{
    public LoadingData MainMenuLoadingData { get; init; } = new(new LoadingParameters(SceneNames.MainMenu));
    public LoadingData TutorialLoadingData { get; init; } = new(new LoadingParameters(SceneNames.Tutorial));
}
