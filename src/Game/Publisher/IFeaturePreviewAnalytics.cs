namespace Farshot.Game.Publisher;

public interface IFeaturePreviewAnalytics
{
    /// <summary>The player has claimed what a new feature gives.</summary>
    void SendEventUnlock(string eventName);
}

public sealed class FeaturePreviewAnalytics(AnalyticsManager analytics) : IFeaturePreviewAnalytics
{
    public void SendEventUnlock(string eventName) => analytics.Send("event_unlock", ("event_name", eventName));
}
