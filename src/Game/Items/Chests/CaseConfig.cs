using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>A chest type: a row of assets/data/chests.json.</summary>
public record CaseConfig
{
    public required string Id { get; init; }

    /// <summary>Localization key of the name.</summary>
    public required string Name { get; init; }

    /// <summary>Asset file of the picture.</summary>
    [JsonIgnore] public string Picture => $"pictures/chests/{Constants.Chests.GetPodAssetName(Id)}.webp";

    /// <summary>Number of cards, for a chest without a served reward table.</summary>
    public int Cards { get; init; }
}
