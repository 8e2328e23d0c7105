namespace Farshot.Game.App.Habits;

/// <summary>How timed events are fitted to their players.</summary>
public sealed class SegmentedEventsRemoteConfig
{
    /// <summary>A web service is asked what each player should reach and win; otherwise the events go by their own tables.</summary>
    public bool Enabled { get; set; }

    /// <summary>So many of the last days on which he played say how much somebody plays.</summary>
    public int DaysMax { get; set; } = 5;

    /// <summary>Where to ask, by the event's name. {0} stands for the player's wins, {1} for his habit.</summary>
    public IReadOnlyDictionary<string, string> EventUrls { get; set; } = new Dictionary<string, string>();
}
