namespace Farshot.Game.Publisher;

public interface IFeaturePreviewAnalytics
{
    /// <summary>Reports that the player has claimed the reward of a new feature.</summary>
    void SendEventUnlock(string eventName);
}

public sealed class FeaturePreviewAnalytics(AnalyticsManager analytics) : IFeaturePreviewAnalytics
{
    public void SendEventUnlock(string eventName) => analytics.Send("event_unlock", ("event_name", eventName));
}
