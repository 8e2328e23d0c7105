using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Publisher;

/// <summary>No publisher: always ready, and reports go no further than the log.</summary>
public sealed class QuietPublisher : IPublisher
{
    public Task Initialized => Task.CompletedTask;

    public void TrackCustomEventWithContext(string eventName, IReadOnlyDictionary<string, object>? eventContextProperties = null) =>
        Log.Info($"Event {eventName} {JsonConvert.SerializeObject(eventContextProperties)}");

    public void OnGameInteractable() { }
    public void OverrideFsCooldown(int seconds) { }
}
