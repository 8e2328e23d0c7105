namespace Farshot.Game.Publisher;

/// <summary>Reports how matches begin and end.</summary>
public interface ILevelAnalytics
{
    void StartLevel(string levelName);
    void FinishLevel(string levelName, bool isWon);
}

/// <summary>Tells the publisher which match it was and how it ended.</summary>
public sealed class LevelAnalytics(IPublisher publisher) : ILevelAnalytics
{
    public void StartLevel(string levelName) =>
        publisher.TrackCustomEventWithContext("level_start", new Dictionary<string, object> { ["level"] = levelName });

    public void FinishLevel(string levelName, bool isWon) =>
        publisher.TrackCustomEventWithContext("level_finish", new Dictionary<string, object> { ["level"] = levelName, ["won"] = isWon });
}
