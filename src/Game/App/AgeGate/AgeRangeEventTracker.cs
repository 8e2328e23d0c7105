using Farshot.Game.Publisher;

namespace Farshot.Game.App.AgeGate;

/// <summary>Analytics for the age check: its result, and the features that were disabled because of it.</summary>
public sealed class AgeRangeEventTracker(AnalyticsManager analytics)
{
    public void TrackAgeRangeEvaluated(AgeRangeResult result)
    {
        (string, object)[] age = result.AgeRange.LowerBound is { } lower ? [("age_range_min_under_18", lower < AgeRangeRequester.Adult)] : [];
        var reason = !result.IsSuccess ? $"Failure while fetching AgeRange. Complete result: {result}"
            : age.Length == 0 ? "Although result is success, the received minAgeRange is null. Platform AgeRangeInfo = no_platform_detected"
            : "";
        analytics.SendCustomEvent("age_range_evaluated", [("status", result.IsSuccess ? "success" : "error"), ("error_reason", reason), .. age]);
    }

    public void TrackFeatureDeactivated(string featureName, string deactivationReason, params IReadOnlyList<string> elementsDeactivated) =>
        analytics.SendCustomEvent(
            "feature_deactivated",
            ("feature_name", featureName),
            ("deactivation_reason", deactivationReason),
            ("elements_deactivated", string.Join(',', elementsDeactivated)));
}
