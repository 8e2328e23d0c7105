using Newtonsoft.Json;

namespace Farshot.Game.Events.Segments;

/// <summary>What a player should reach in an event, and what he can win.</summary>
public sealed record SegmentOverrideData
{
    /// <summary>The score to aim for.</summary>
    public double Effort { get; init; }

    /// <summary>The first one counts.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public IReadOnlyList<PrizeData> Prize { get; init; } = [];

    public sealed record PrizeData(string Currency, double Prize);
}
