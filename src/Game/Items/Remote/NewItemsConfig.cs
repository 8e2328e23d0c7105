using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>Served balance changes of equipment.</summary>
public sealed class NewItemsConfig
{
    [JsonConverter(typeof(JsonTextConverter))]
    public List<NewItemRemoteData> JsonText { get; set; } = [];
}
