using Farshot.Engine.Storage;

namespace Farshot.Game.Publisher;

/// <summary>Sends one-time analytics events: each only once for an installation.</summary>
public sealed class TargetingEventsManager(AnalyticsManager analytics, Preferences preferences)
{
    /// <summary>The player has won enough matches for the Headshot event.</summary>
    public const string HeadshotEventUnlocked = "hs_event_unlocked";

    /// <summary>The player has doubled the reward of the Headshot event.</summary>
    public const string HeadshotRewardDoubled = "hs_reward_doubled";

    private const string SaveKey = "TargetingEventsFilter_storage";
    private const char Separator = '|';

    public void SendTargetingEvent(string eventName)
    {
        string[] sent = (preferences.Get(SaveKey, null) ?? "").Split(Separator, StringSplitOptions.RemoveEmptyEntries);
        if (sent.Contains(eventName)) return;
        analytics.SendTo(AnalyticsProvider.ProductAnalytics, eventName);
        analytics.SendTo(AnalyticsProvider.AttributionAnalytics, eventName);
        analytics.SendCustomEvent(eventName);
        preferences.Set(SaveKey, string.Join(Separator, [.. sent, eventName]));
    }
}
