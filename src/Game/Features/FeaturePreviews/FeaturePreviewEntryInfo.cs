using Farshot.Game.Core;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Entry in the list of upcoming features: a feature, and whether it is unlocked and its gift claimed.</summary>
/// <param name="Threshold">The number of wins that unlocks the feature.</param>
public sealed record FeaturePreviewEntryInfo(FeatureId Feature, FeaturePreviewEntryState State, int Threshold);

public enum FeaturePreviewEntryState
{
    Upcoming,
    ReadyToClaim,
    Claimed,
}
