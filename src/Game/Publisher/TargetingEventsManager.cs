using Farshot.Engine.Storage;

namespace Farshot.Game.Publisher;

/// <summary>Reports what is worth knowing once of every player: each of these events is sent a single time for an installation.</summary>
public sealed class TargetingEventsManager(IPublisher publisher, Preferences preferences)
{
    /// <summary>The player has doubled what headshots have brought him.</summary>
    public const string HeadshotRewardDoubled = "hs_reward_doubled";

    private const string SaveKey = "TargetingEventsFilter_storage";
    private const char Separator = '|';

    public void SendTargetingEvent(string eventName)
    {
        string[] sent = (preferences.Get(SaveKey, null) ?? "").Split(Separator, StringSplitOptions.RemoveEmptyEntries);
        if (sent.Contains(eventName)) return;
        publisher.TrackCustomEventWithContext(eventName);
        preferences.Set(SaveKey, string.Join(Separator, [.. sent, eventName]));
    }
}
