namespace Farshot.Game.Publisher;

/// <summary>Receivers of analytics events. On a desktop there is no publisher's network; the event file names them.</summary>
public enum AnalyticsProvider
{
    ZorvaneAnalytics = 0,
    GameplayAnalytics = 1,
    ProductAnalytics = 2,

    /// <summary>Attributes installations to advertisements.</summary>
    AttributionAnalytics = 3,
}
