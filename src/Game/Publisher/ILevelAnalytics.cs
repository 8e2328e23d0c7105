namespace Farshot.Game.Publisher;

/// <summary>Reports the start and the end of matches.</summary>
public interface ILevelAnalytics
{
    void StartLevel(string levelName);
    void FinishLevel(string levelName, bool isWon);
}
