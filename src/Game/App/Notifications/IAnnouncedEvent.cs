namespace Farshot.Game.App.Notifications;

/// <summary>A timed event with notifications while the game is closed. Register each one as a service.</summary>
public interface IAnnouncedEvent
{
    /// <summary>Name in the localization keys: WorldClash, ActionTournament, Headshot.</summary>
    string Name { get; }

    /// <summary>The notices of events with a higher priority are planned first, and may leave no room for others.</summary>
    int Priority { get; }

    /// <summary>Start as a timestamp; null unless the event is waiting for it.</summary>
    long? Start { get; }

    /// <summary>End as a timestamp; null unless the player takes part.</summary>
    long? End { get; }
}
