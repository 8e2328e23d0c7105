using Farshot.Game.Publisher;

namespace Farshot.Game.App.AgeGate;

/// <summary>Analytics for the age check: its result, and the features that were disabled because of it.</summary>
public sealed class AgeRangeEventTracker(IPublisher publisher)
{
    public void TrackAgeRangeEvaluated(AgeRangeResult result)
    {
        Dictionary<string, object> properties = new() { ["status"] = result.IsSuccess ? "success" : "error", ["error_reason"] = result.ErrorMessage ?? "" };
        if (result.AgeRange.LowerBound is { } lower) properties["age_range_min_under_18"] = lower < AgeRangeRequester.Adult;
        publisher.TrackCustomEventWithContext("age_range_evaluated", properties);
    }

    public void TrackFeatureDeactivated(string featureName, string deactivationReason, params IReadOnlyList<string> elementsDeactivated) =>
        publisher.TrackCustomEventWithContext("feature_deactivated", new Dictionary<string, object>
        {
            ["feature_name"] = featureName,
            ["deactivation_reason"] = deactivationReason,
            ["elements_deactivated"] = string.Join(',', elementsDeactivated),
        });
}
