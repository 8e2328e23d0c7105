using Newtonsoft.Json;

namespace Farshot.Game.Core;

/// <summary>A key-value pair in the reward tables of settings: {"K": …, "V": …}.</summary>
public sealed record SerializableKeyValuePair<TKey, TValue>([property: JsonProperty("K")] TKey Key, [property: JsonProperty("V", Required = Required.Always)] TValue Value);
