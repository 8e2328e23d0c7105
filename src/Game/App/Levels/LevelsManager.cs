namespace Farshot.Game.App.Levels;

/// <summary>Provides the levels that all areas of the game return to.</summary>
public sealed class LevelsManager(LevelsConfig levels)
{
    public LevelData GetMainMenuData() => levels.MainMenuData;
}
