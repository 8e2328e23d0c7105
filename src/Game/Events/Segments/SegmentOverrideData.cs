using Newtonsoft.Json;

namespace Farshot.Game.Events.Segments;

/// <summary>Personal target and prize of an event.</summary>
public sealed record SegmentOverrideData
{
    /// <summary>The target score.</summary>
    public double Effort { get; init; }

    /// <summary>Only the first one is used.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public IReadOnlyList<PrizeData> Prize { get; init; } = [];

    public sealed record PrizeData(string Currency, double Prize);
}
