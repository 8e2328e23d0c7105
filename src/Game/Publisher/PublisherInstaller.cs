using Farshot.Engine;
using Farshot.Game.App.Ads;

namespace Farshot.Game.Publisher;

public static class PublisherInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<EventLog>();
        services.Add<NoAnalytics>();
        services.Add<LevelAnalytics>();
        services.Add<TargetingEventsManager>();
        services.Add<AdvertisementsManager>();
    }
}
