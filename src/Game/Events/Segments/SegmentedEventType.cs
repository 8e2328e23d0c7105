namespace Farshot.Game.Events.Segments;

/// <summary>Events with personal settings. Preferences and reports contain the names.</summary>
public enum SegmentedEventType
{
    Headshot = 0,
    Survival = 1,
}
