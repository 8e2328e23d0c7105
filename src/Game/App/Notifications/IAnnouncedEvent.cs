namespace Farshot.Game.App.Notifications;

/// <summary>A timed event of which the player wants to hear while he is away. Each registers with the services.</summary>
public interface IAnnouncedEvent
{
    /// <summary>As its texts are called: WorldClash, ActionTournament, Headshot.</summary>
    string Name { get; }

    /// <summary>When it begins, as a timestamp; null unless it waits for that.</summary>
    long? Start { get; }

    /// <summary>When it ends; null unless the player takes part.</summary>
    long? End { get; }
}
