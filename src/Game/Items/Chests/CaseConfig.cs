using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>A chest: a row of assets/data/chests.json.</summary>
public record CaseConfig
{
    public required string Id { get; init; }

    /// <summary>The key of its name.</summary>
    public required string Name { get; init; }

    /// <summary>The file of its picture.</summary>
    [JsonIgnore] public string Picture => $"pictures/chests/{Constants.Chests.GetPodAssetName(Id)}.webp";

    /// <summary>How many cards are in it, for a chest without a table in the settings.</summary>
    public int Cards { get; init; }
}
