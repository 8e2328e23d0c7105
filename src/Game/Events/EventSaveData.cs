using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Events;

/// <summary>Base of the timed events' save data.</summary>
public abstract class EventSaveData
{
    [JsonConverter(typeof(StringEnumConverter))] public virtual EventState State { get; set; }
}
