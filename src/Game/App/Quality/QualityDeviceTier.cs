using Farshot.Game.Config.Playtests;

namespace Farshot.Game.App.Quality;

/// <summary>Segmentation of machines by their power: each tier has a segment.</summary>
public static class QualityDeviceTier
{
    public static IReadOnlyDictionary<string, QualityProfile> DeviceTierSegmentIds { get; } = new Dictionary<string, QualityProfile>
    {
        ["fd0d0a24-a013-429c-9477-7847f1874500"] = QualityProfile.Tier1,
        ["6d331676-a216-475f-b64a-6276e4fb1d59"] = QualityProfile.Tier2,
        ["4bdc53bd-f545-4f91-ac84-336240ba13f5"] = QualityProfile.Tier3,
        ["b158e3c2-c8e2-4652-98ad-18e520e740a3"] = QualityProfile.Tier4,
        ["bb4e0ec0-1d19-4235-bc0b-cc316e34eb87"] = QualityProfile.Tier5,
    };

    /// <summary>The tier of the first of these segments that is one of a machine; null without one.</summary>
    public static QualityProfile? GetRealTier(IEnumerable<Segment> segments)
    {
        foreach (var segment in segments)
            if (DeviceTierSegmentIds.TryGetValue(segment.Id, out var tier)) return tier;
        return null;
    }
}
