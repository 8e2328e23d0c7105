namespace Farshot.Game.Publisher;

/// <summary>Reports how matches begin and end.</summary>
public interface ILevelAnalytics
{
    void StartLevel(string levelName);
    void FinishLevel(string levelName, bool isWon);
}
