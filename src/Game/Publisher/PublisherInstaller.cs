/*
 * Registers the consent, event log and analytics services by concrete type in one scope, from
 * which TargetingEventsManager can receive its AnalyticsManager.
 */
using Farshot.Engine;

namespace Farshot.Game.Publisher;

public static class PublisherInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<PrivacyChoices>();
        services.Add<EventLog>();
        services.Add<AnalyticsManager>();
        services.Add<MigrationAnalytics>();
        services.Add<FeaturePreviewAnalytics>();
        services.Add<TargetingEventsManager>();
    }
}
