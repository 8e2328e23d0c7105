using Farshot.Game.Core;

namespace Farshot.Game.Features.FeaturePreviews;

/// <param name="Threshold">The wins that open it.</param>
public sealed record FeaturePreviewEntryInfo(FeatureId Feature, FeaturePreviewEntryState State, int Threshold);

public enum FeaturePreviewEntryState
{
    Upcoming,
    ReadyToClaim,
    Claimed,
}
