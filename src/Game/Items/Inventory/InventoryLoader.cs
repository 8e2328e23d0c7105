using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Migration;
using Farshot.Game.Items.Progression;
using Farshot.Game.Publisher;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>
/// Loads the inventory at the start of the game, whatever state the save is in. Nothing is deleted: unreadable saves and
/// equipment that is missing in the catalogue are saved under separate keys.
/// </summary>
internal sealed class InventoryLoader(DatabaseManager database, ItemsManager items, EquipmentMigrator migrator, IMigrationAnalytics analytics)
{
    public const string Key = "Inventory_new";
    private const string UnknownItemsKey = "Inventory_unknown";

    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>The versions whose migration the player should be informed about.</summary>
    public List<int> Changes { get; } = [];

    /// <summary>The equipment as saved, before migration.</summary>
    public List<EquipmentItem> SavedItems { get; } = [];

    public InventoryState Load()
    {
        var state = Read() ?? new LegacyInventory(database, items).Convert() ?? InventoryState.CreateNew();
        Repair(state);
        PruneUnknownItems(state);
        FillSlots(state);
        return state;
    }

    public static InventoryState Copy(InventoryState state) => MessagePackSerializer.Deserialize<InventoryState>(Encode(state), Options);

    public static byte[] Encode<T>(T record) => MessagePackSerializer.Serialize(record, Options);

    private InventoryState? Read() =>
        database.Receive(Key, static bytes => MessagePackSerializer.Deserialize<InventoryState?>(bytes, Options)) is { } state ? BringUpToDate(state) : null;

    private InventoryState BringUpToDate(InventoryState state)
    {
        Repair(state);
        SavedItems.AddRange(Copy(state).InventoryItems);
        if (state.Version >= InventoryState.CurrentVersion) return state;
        var (current, changed) = migrator.Migrate(state, database, analytics);
        Changes.AddRange(changed);
        return current;
    }

    /// <summary>Removes invalid entries, and moves league points that were saved with 32 bits.</summary>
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
                state.LongCurrencyItems = [new() { Id = points.Id, Amount = (uint)points.Amount }]; // an amount that overflowed is negative there
        }
        foreach (var item in state.InventoryItems)
        {
            item.Amount = Math.Max(0, item.Amount);
            item.Level = Math.Clamp(item.Level, 1, ItemsRemoteConfig.HighestLevel);
            item.Stars = Math.Max(0, item.Stars);
        }
    }

    /// <summary>Sets aside equipment that is missing in the catalogue, and restores it when it is available again.</summary>
    private void PruneUnknownItems(InventoryState state)
    {
        var saved = database.Receive(UnknownItemsKey, static bytes => MessagePackSerializer.Deserialize<List<EquipmentItem?>?>(bytes, Options));
        List<EquipmentItem> aside = [.. (saved ?? []).OfType<EquipmentItem>()];
        var all = state.InventoryItems.Concat(aside).DistinctBy(static item => item.Id)
            .ToLookup(item => items.GetItem(item.Id) is { CardUpgradableInfo: not null });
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
            if (!aside.Contains(item)) Log.Error($"InventoryManager: removed orphan inventory item not found in ItemsManager catalog: {item.Id}");
            item.IsEquipped = false;
        }
        SetAside(UnknownItemsKey, Encode(unknown));
    }

    /// <summary>Written to disk before the new inventory replaces the old one.</summary>
    private void SetAside(string key, byte[] bytes)
    {
        database.Provide(key, bytes);
        database.WritePending();
    }

    /// <summary>
    /// Equips exactly one item in each slot, and adds an item where a required slot has none. Settings may have moved an equipped
    /// item to an occupied slot, where the second one could never be taken off.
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
            if (state.InventoryItems.Exists(item => item.SlotType == starter.SlotType) || FindPlainest(starter) is not { } item) continue;
            state.InventoryItems.Add(new() { Id = item.Id, Item = item, SlotType = item.SlotType, IsEquipped = true });
        }
    }

    /// <summary>The starter item, or the item of the lowest rarity in its slot if settings have moved the starter to another.</summary>
    private Item? FindPlainest(EquipmentItem starter) => items.GetItems()
        .Where(item => item.SlotType == starter.SlotType && item.CardUpgradableInfo is not null)
        .MinBy(item => (item.Id != starter.Id, item.Rarity));
}
