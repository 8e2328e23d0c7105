namespace Farshot.Game.Events.Segments;

/// <summary>Knows the settings that were made for this player alone. Without any, an event takes them from its own table.</summary>
public interface ISegmentedSettingsProvider
{
    /// <summary>Ends when the latest question has been answered, or has failed.</summary>
    Task FetchDataTask { get; }

    SegmentOverrideData? GetSegmentOverrideData(SegmentedEventType type);

    SegmentedConfigStatus GetConfigStatus(SegmentedEventType type);
}
