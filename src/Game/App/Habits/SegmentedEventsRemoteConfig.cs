namespace Farshot.Game.App.Habits;

/// <summary>How timed events are fitted to their players.</summary>
public sealed class SegmentedEventsRemoteConfig
{
    /// <summary>So many of the last days on which he played say how much somebody plays.</summary>
    public int DaysMax { get; set; } = 5;
}
