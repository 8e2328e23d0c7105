using Farshot.Engine.Assets;
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Migration;

/// <summary>The equipment of earlier catalogues, as old saves refer to it. This data never changes.</summary>
public sealed class OldItems
{
    public const string Table = "data/old-items.json";

    private static readonly Lazy<OldItems> File =
        new(static () => JsonConvert.DeserializeObject<OldItems>(System.IO.File.ReadAllText(AssetFolder.PathOf(Table)))!);

    public static OldItems All => File.Value;

    [JsonProperty("items")] public required IReadOnlyDictionary<string, BaseStatValues> Items { get; init; }

    /// <summary>Items removed by the first reduction of the catalogue, each with its replacement.</summary>
    [JsonProperty("outdated")] public required IReadOnlyDictionary<string, ConversionData> ItemConversionTable { get; init; }

    /// <summary>Items removed by the second reduction.</summary>
    [JsonProperty("retired")] public required IReadOnlyList<ConvertGroup> ConvertGroups { get; init; }

    public sealed record BaseStatValues(RarityType Rarity, EquipmentSlotType Slot, int Damage, int Health);

    /// <param name="Money">The price of the first level, on which all refunds are based.</param>
    /// <param name="Cards">The same in cards.</param>
    public sealed record ConversionData(string Replacement, int Money, int Cards, RarityType Rarity, EquipmentSlotType Slot);

    public sealed record ConvertGroup(IReadOnlyList<string> Removed, IReadOnlyList<string> Targets, RarityType Rarity, EquipmentSlotType Slot);
}
