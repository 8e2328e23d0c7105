namespace Farshot.Game.Events.Segments;

/// <summary>An event whose target and prize can be fitted to the player. It registers with the services.</summary>
public interface ISegmentedEvent
{
    SegmentedEventType Type { get; }

    event Action<EventState> OnStateWillChange;
}
