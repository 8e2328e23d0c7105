using Farshot.Engine;

namespace Farshot.Game.Events.Segments;

/// <summary>Asks for a player's own settings before each round of an event, and forgets them after it.</summary>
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
