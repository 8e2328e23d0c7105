using Farshot.Engine;
using Farshot.Game.Events.Segments;

namespace Farshot.Game.Events;

public static class EventsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<ProgressiveEvents>();
        services.Add<EventsLifecycleController>();
        services.Add<SegmentationService>();
        services.Add<SegmentedSettingsProvider>();
        services.Add<SegmentedConfigUpdateInvoker>();
    }
}
