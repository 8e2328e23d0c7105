using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items.Remote;

/// <summary>Served balance changes of equipment.</summary>
public sealed record NewItemsConfig
{
    /// <summary>A list of <see cref="NewItemRemoteData"/>, or a string that contains it.</summary>
    public JToken? JsonText { get; init; }
}
