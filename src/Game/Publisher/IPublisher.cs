namespace Farshot.Game.Publisher;

/// <summary>Facade of the publisher's services: analytics, advertisements, consent.</summary>
public interface IPublisher
{
    /// <summary>Ends when the services have started.</summary>
    Task Initialized { get; }

    /// <summary>Sends an analytics event with its properties.</summary>
    /// <param name="only">Restricts the event to one receiver.</param>
    void TrackCustomEventWithContext(string eventName, IReadOnlyDictionary<string, object>? eventContextProperties = null, AnalyticsProvider? only = null);

    void OnGameStarted(string level, IReadOnlyDictionary<string, object> context);
    void OnGameFinished(bool isWon, string level, IReadOnlyDictionary<string, object> context);
    void OnItemTransaction(ItemTransaction transaction);

    /// <summary>Reports that the game reacts to input.</summary>
    void OnGameInteractable();

    /// <summary>Minimum number of seconds between two interstitials.</summary>
    int FsCooldown { get; }

    void OverrideFsCooldown(int seconds);
}
