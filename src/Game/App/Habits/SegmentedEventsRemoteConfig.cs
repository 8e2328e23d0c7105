namespace Farshot.Game.App.Habits;

/// <summary>Served settings for adapting timed events to the player.</summary>
public sealed record SegmentedEventsRemoteConfig
{
    /// <summary>Requests each player's targets and prizes from a web service; otherwise the events use their own tables.</summary>
    public bool Enabled { get; init; }

    /// <summary>Number of recent playing days that determine the player's habit.</summary>
    public int DaysMax { get; init; } = 5;

    /// <summary>Request addresses by the event's name. {0} is replaced by the player's wins, {1} by the habit.</summary>
    public IReadOnlyDictionary<string, string> EventUrls { get; init; } = new Dictionary<string, string>();
}
