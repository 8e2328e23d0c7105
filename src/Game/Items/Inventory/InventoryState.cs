using Farshot.Game.Core;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Save data of the inventory.</summary>
[MessagePackObject]
public sealed class InventoryState
{
    /// <summary>The present version of the save's format and rules.</summary>
    public const int CurrentVersion = 5;

    [Key(0)] public int Version { get; set; }
    [Key(1)] public List<CountableItem> CurrencyItems { get; set => field = value ?? []; } = [];

    /// <summary>Equipment in the order of acquisition.</summary>
    [Key(2)] public List<EquipmentItem> InventoryItems { get; set => field = value ?? []; } = [];

    [Key(3)] public HashSet<string> FlagItems { get; set => field = value ?? []; } = [];

    /// <summary>Currencies with amounts beyond 32 bits.</summary>
    [Key(4)] public List<CountableItemLong> LongCurrencyItems { get; set => field = value ?? []; } = [];

    /// <summary>The highest amount of a currency that can be saved.</summary>
    public static long LimitOf(string currency) => currency == Constants.Currencies.LeaguePoints ? long.MaxValue : int.MaxValue;

    /// <summary>The amount of a currency; 0 without an entry.</summary>
    public long GetAmount(string currency) => LimitOf(currency) > int.MaxValue
        ? LongCurrencyItems.Find(item => item.Id == currency)?.Amount ?? 0
        : CurrencyItems.Find(item => item.Id == currency)?.Amount ?? 0;

    /// <summary>Sets the amount of a currency, at most to its limit.</summary>
    public void SetAmount(string currency, long amount)
    {
        if (LimitOf(currency) > int.MaxValue)
        {
            LongCurrencyItems.RemoveAll(item => item.Id == currency);
            LongCurrencyItems.Add(new() { Id = currency, Amount = amount });
            return;
        }
        var entry = CurrencyItems.Find(item => item.Id == currency);
        if (entry is null) CurrencyItems.Add(entry = new() { Id = currency });
        entry.Amount = (int)Math.Min(amount, int.MaxValue);
    }

    /// <summary>The inventory of a new player: a bow, a cap and a uniform.</summary>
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
