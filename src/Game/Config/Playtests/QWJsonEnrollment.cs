using Newtonsoft.Json;

namespace Farshot.Game.Config.Playtests;

/// <summary>JSON format of an enrollment in cohorts and segments, which testers can send each other.</summary>
public static class QWJsonEnrollment
{
    /// <summary>Resolves an enrollment. Never throws; an empty text enrolls in nothing.</summary>
    public static QWJsonResolveResult Resolve(string json, IReadOnlyList<ABTest> abTests, IReadOnlyList<Segment> segments)
    {
        QWJsonResolveResult result = new();
        if (string.IsNullOrWhiteSpace(json)) return result;
        EnrollmentJson? enrollment;
        try { enrollment = JsonConvert.DeserializeObject<EnrollmentJson>(json); }
        catch (JsonException error) { return result with { ParseError = error.Message }; }
        if (enrollment is null) return result with { ParseError = "JSON did not deserialize to an enrollment object." };

        foreach (var entry in enrollment.AbTests ?? [])
        {
            if (entry is null) result.SkippedReasons.Add("AB test entry was null");
            else if (abTests.FirstOrDefault(test => test.Id == entry.AbTestId) is not { } test)
                result.SkippedReasons.Add($"AB test not found: {entry.AbTestId}");
            else if (test.Cohorts?.FirstOrDefault(cohort => cohort.Id == entry.CohortId) is { } cohort) result.ResolvedCohorts.Add((test, cohort));
            else result.SkippedReasons.Add($"Cohort not found: {entry.CohortId} (AB test '{test.Name}')");
        }
        foreach (var id in enrollment.SegmentIds ?? [])
        {
            if (segments.FirstOrDefault(segment => segment.Id == id) is { } segment) result.ResolvedSegments.Add(segment);
            else result.SkippedReasons.Add($"Segment not found: {id}");
        }
        return result;
    }

    public static string BuildJson(QWJsonResolveResult chosen) => JsonConvert.SerializeObject(new EnrollmentJson(
        [.. chosen.ResolvedCohorts.Distinct().Select(static one => new AbTestEntryJson(one.Test.Id, one.Cohort.Id, $"{one.Test.Name}/{one.Cohort.Name}"))],
        [.. chosen.ResolvedSegments.Distinct().Select(static segment => segment.Id)]));

    public sealed record EnrollmentJson(
        [property: JsonProperty("abTests")] IReadOnlyList<AbTestEntryJson?>? AbTests,
        [property: JsonProperty("segmentIds")] IReadOnlyList<string>? SegmentIds);

    /// <param name="Comment">Ignored by the game.</param>
    public sealed record AbTestEntryJson(
        [property: JsonProperty("abTestId")] string? AbTestId,
        [property: JsonProperty("cohortId")] string? CohortId,
        [property: JsonProperty("_c")] string? Comment);
}

/// <summary>The cohorts and segments found in an enrollment, and the errors for the rest.</summary>
public sealed record QWJsonResolveResult
{
    public string? ParseError { get; init; }
    public List<(ABTest Test, Cohort Cohort)> ResolvedCohorts { get; } = [];
    public List<Segment> ResolvedSegments { get; } = [];
    public List<string> SkippedReasons { get; } = [];
}
