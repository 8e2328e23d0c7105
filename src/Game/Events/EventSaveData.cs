using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Events;

/// <summary>What every timed event keeps.</summary>
public abstract class EventSaveData
{
    [JsonConverter(typeof(StringEnumConverter))] public virtual EventState State { get; set; }
}
