using Farshot.Engine;

namespace Farshot.Game.Events.Segments;

/// <summary>Requests personal settings before each round of an event, and clears them after it.</summary>
public sealed class SegmentedConfigUpdateInvoker(SegmentedSettingsProvider settings, IReadOnlyList<ISegmentedEvent> events) : IInitialize
{
    public void Initialize()
    {
        foreach (var segmented in events)
        {
            segmented.OnStateWillChange += state =>
            {
                if (state is EventState.Complete) settings.FlushEventSettingsOverride(segmented.Type);
                if (state is EventState.StartRequired) settings.UpdateEventSettingsOverride(segmented.Type);
            };
        }
    }
}
