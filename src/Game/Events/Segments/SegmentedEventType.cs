namespace Farshot.Game.Events.Segments;

/// <summary>The events whose target and prize can be fitted to a player. Preferences and reports hold the names.</summary>
public enum SegmentedEventType
{
    Headshot = 0,
    Survival = 1,
}
