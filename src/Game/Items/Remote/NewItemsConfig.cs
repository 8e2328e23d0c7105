using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>Retunes equipment without a new build.</summary>
public sealed class NewItemsConfig
{
    [JsonConverter(typeof(JsonTextConverter))]
    public List<NewItemRemoteData> JsonText { get; set; } = [];
}
