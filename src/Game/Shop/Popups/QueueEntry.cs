using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>An offer that waits for its automatic popup.</summary>
/// <param name="Threshold">The milestone that has triggered it; null for none.</param>
public sealed record QueueEntry(
    [property: JsonProperty("o")] string OfferId,
    [property: JsonProperty("c")] Category Category,
    [property: JsonProperty("t")] int? Threshold = null,
    [property: JsonProperty("e")] long EnqueuedAtUnixMs = 0);
