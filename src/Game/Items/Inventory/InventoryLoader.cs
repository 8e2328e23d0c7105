using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>
/// Reads the inventory when the game starts, whatever state the save is in. Nothing is thrown away: saves that cannot be
/// read, and equipment that the catalogue no longer knows, are set aside under keys of their own.
/// </summary>
internal sealed class InventoryLoader(DatabaseManager database, ItemsManager items)
{
    public const string Key = "Inventory_new";
    private const string UnknownItemsKey = "Inventory_unknown";
    private const int HighestLevel = 999; // beyond anything that settings allow; a broken save may say two billion

    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    public InventoryState Load()
    {
        var state = Read() ?? new LegacyInventory(database, items).Convert() ?? InventoryState.CreateNew();
        Repair(state);
        PruneUnknownItems(state);
        FillSlots(state);
        return state;
    }

    public static byte[] Encode<T>(T record) => MessagePackSerializer.Serialize(record, Options);

    private InventoryState? Read()
    {
        var state = database.Receive(Key, static bytes => MessagePackSerializer.Deserialize<InventoryState?>(bytes, Options));
        if (state is null || state.Version >= InventoryState.CurrentVersion) return state;

        var kept = $"{Key}_v{state.Version}";
        var name = kept;
        for (var number = 2; database.Contain(name); number++) name = $"{kept}{number}";
        SetAside(name, database.ReceiveRaw(Key));
        Log.Error($"The inventory cannot be used and starts afresh; the old one is kept as {name}");
        return null;
    }

    /// <summary>Takes out what the game never wrote, and moves league points from the time when 32 bits were enough for them.</summary>
    private static void Repair(InventoryState state)
    {
        state.CurrencyItems.RemoveAll(static item => string.IsNullOrEmpty(item?.Id));
        state.LongCurrencyItems.RemoveAll(static item => string.IsNullOrEmpty(item?.Id));
        state.InventoryItems.RemoveAll(static item => string.IsNullOrEmpty(item?.Id));
        state.InventoryItems = [.. state.InventoryItems.DistinctBy(static item => item.Id)];
        if (state.CurrencyItems.Find(static item => item.Id == Constants.Currencies.LeaguePoints) is { } points)
        {
            state.CurrencyItems.Remove(points);
            if (!state.LongCurrencyItems.Exists(static item => item.Id == Constants.Currencies.LeaguePoints && item.Amount != 0))
                state.LongCurrencyItems = [new() { Id = points.Id, Amount = (uint)points.Amount }]; // a sum that ran over is negative there
        }
        foreach (var item in state.InventoryItems)
        {
            item.Amount = Math.Max(0, item.Amount);
            item.Level = Math.Clamp(item.Level, 1, HighestLevel);
            item.Stars = Math.Max(0, item.Stars);
        }
    }

    /// <summary>Keeps what the catalogue lacks today, and gives it back on the day on which the catalogue has it again.</summary>
    private void PruneUnknownItems(InventoryState state)
    {
        var aside = database.Receive(UnknownItemsKey, static bytes => MessagePackSerializer.Deserialize<List<EquipmentItem>?>(bytes, Options)) ?? [];
        var all = state.InventoryItems.Concat(aside).DistinctBy(static item => item.Id).ToLookup(item => items.GetItem(item.Id) is { CardUpgradableInfo: not null });
        foreach (var item in all[true])
        {
            item.Item = items.GetItem(item.Id)!;
            item.SlotType = item.Item.SlotType;
        }
        state.InventoryItems = [.. all[true]];

        List<EquipmentItem> unknown = [.. all[false]];
        if (unknown.Select(static item => item.Id).SequenceEqual(aside.Select(static item => item.Id))) return;
        foreach (var item in unknown)
        {
            if (!aside.Contains(item)) Log.Error($"The catalogue has no {item.Id}; the player's is set aside");
            item.IsEquipped = false;
        }
        SetAside(UnknownItemsKey, Encode(unknown));
    }

    /// <summary>On disk before the new inventory takes the place of the old one.</summary>
    private void SetAside(string key, byte[] bytes)
    {
        database.Provide(key, bytes);
        database.WritePending();
    }

    /// <summary>
    /// Nobody fights without a bow or undressed, nor with two things in one slot: settings may have moved an item there, and
    /// the one below could never be taken off.
    /// </summary>
    private void FillSlots(InventoryState state)
    {
        foreach (var slot in state.InventoryItems.GroupBy(static item => item.SlotType))
        {
            var worn = slot.FirstOrDefault(static item => item.IsEquipped) ?? slot.MaxBy(static item => (item.Item.Rarity, item.Level));
            foreach (var item in slot) item.IsEquipped = item == worn;
        }
        foreach (var starter in InventoryState.CreateNew().InventoryItems)
        {
            if (state.InventoryItems.Exists(item => item.SlotType == starter.SlotType) || items.GetItem(starter.Id) is not { } item) continue;
            starter.Item = item;
            state.InventoryItems.Add(starter);
        }
    }
}
