using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>An offer that waits for a good moment to come by itself.</summary>
/// <param name="Threshold">The milestone that has called it; null for those that none has.</param>
public sealed record QueueEntry(
    [property: JsonProperty("o")] string OfferId,
    [property: JsonProperty("c")] Category Category,
    [property: JsonProperty("t")] int? Threshold = null);
