namespace Farshot.Game.Publisher;

/// <summary>The publisher's side of the game. Its services need a moment after the start.</summary>
public interface IPublisher
{
    /// <summary>Ends when the publisher's services have started.</summary>
    Task Initialized { get; }

    /// <summary>Reports something that happened, with what is worth knowing about it.</summary>
    /// <param name="only">For one of the receivers; otherwise for all.</param>
    void TrackCustomEventWithContext(string eventName, IReadOnlyDictionary<string, object>? eventContextProperties = null, AnalyticsProvider? only = null);

    void OnGameStarted(string level, IReadOnlyDictionary<string, object> context);
    void OnGameFinished(bool isWon, string level, IReadOnlyDictionary<string, object> context);
    void OnItemTransaction(ItemTransaction transaction);

    /// <summary>The player can touch the game now.</summary>
    void OnGameInteractable();

    /// <summary>How many seconds there are at least between two advertisements on the full screen.</summary>
    int FsCooldown { get; }

    void OverrideFsCooldown(int seconds);
}
