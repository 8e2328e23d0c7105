namespace Farshot.Game.Publisher;

/// <summary>Those who would receive reports, were there a publisher behind the game.</summary>
public enum AnalyticsProvider
{
    ZorvaneAnalytics = 0,
    GameplayAnalytics = 1,
    ProductAnalytics = 2,

    /// <summary>Knows which players an advertisement has brought.</summary>
    AttributionAnalytics = 3,
}
