using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>Served balance changes of equipment.</summary>
public sealed record NewItemsConfig
{
    [JsonConverter(typeof(JsonTextConverter), "Failed to apply equipment data")]
    public IReadOnlyList<NewItemRemoteData> JsonText { get; init; } = [];
}
