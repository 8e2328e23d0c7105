namespace Farshot.Game.Events.Segments;

/// <summary>An event whose target and prize can be served for each player. Register it as a service.</summary>
public interface ISegmentedEvent
{
    SegmentedEventType Type { get; }

    event Action<EventState> OnStateWillChange;
}
