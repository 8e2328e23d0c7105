namespace Farshot.Game.Events.Segments;

/// <summary>Personal event settings. Without any, an event uses its own table.</summary>
public interface ISegmentedSettingsProvider
{
    /// <summary>Ends when the latest request has been answered or has failed.</summary>
    Task FetchDataTask { get; }

    SegmentOverrideData? GetSegmentOverrideData(SegmentedEventType type);

    SegmentedConfigStatus GetConfigStatus(SegmentedEventType type);
}
