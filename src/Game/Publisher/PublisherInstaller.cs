using Farshot.Engine;

namespace Farshot.Game.Publisher;

public static class PublisherInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<EventLog>();
        services.Add<NoAnalytics>();
        services.Add<LevelAnalytics>();
        services.Add<TargetingEventsManager>();
    }
}
