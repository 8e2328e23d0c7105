using Newtonsoft.Json;

namespace Farshot.Game.Core;

/// <summary>A pair as the tables of rewards in settings write it: {"K": …, "V": …}.</summary>
public sealed record SerializableKeyValuePair<TKey, TValue>([property: JsonProperty("K")] TKey Key, [property: JsonProperty("V")] TValue Value);
