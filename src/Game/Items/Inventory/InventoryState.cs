using Farshot.Game.Core;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>All that the player owns, as it is saved.</summary>
[MessagePackObject]
public sealed class InventoryState
{
    /// <summary>The layout and meaning that saves have today.</summary>
    public const int CurrentVersion = 5;

    [Key(0)] public int Version { get; set; }
    [Key(1)] public List<CountableItem> CurrencyItems { get; set => field = value ?? []; } = [];

    /// <summary>Equipment in the order in which it was first won.</summary>
    [Key(2)] public List<EquipmentItem> InventoryItems { get; set => field = value ?? []; } = [];

    [Key(3)] public HashSet<string> FlagItems { get; set => field = value ?? []; } = [];

    /// <summary>Currencies that outgrow 32 bits.</summary>
    [Key(4)] public List<CountableItemLong> LongCurrencyItems { get; set => field = value ?? []; } = [];

    /// <summary>What everybody begins with: a bow, a cap and something to wear.</summary>
    public static InventoryState CreateNew() => new()
    {
        Version = CurrentVersion,
        CurrencyItems = [.. Constants.Currencies.Values.Where(static id => id != Constants.Currencies.LeaguePoints)
            .Select(static id => new CountableItem { Id = id })],
        LongCurrencyItems = [new() { Id = Constants.Currencies.LeaguePoints }],
        InventoryItems =
        [
            new() { Id = "LifeguardBow", SlotType = EquipmentSlotType.Bow, IsEquipped = true },
            new() { Id = "LifeguardHair", SlotType = EquipmentSlotType.Glasses, IsEquipped = true },
            new() { Id = "LifeguardUniform", SlotType = EquipmentSlotType.Uniform, IsEquipped = true },
        ],
    };
}
