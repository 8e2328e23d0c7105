namespace Farshot.Game.App.Levels;

/// <summary>The way to the levels that every part of the game goes back to.</summary>
public sealed class LevelsManager(LevelsConfig levels)
{
    public LevelData GetMainMenuData() => levels.MainMenuData;
}
