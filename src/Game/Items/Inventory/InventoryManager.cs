using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Migration;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>
/// All that the player owns. It stands from the start, nobody has to wait for it. Every change is on its way to the disk
/// before anybody hears of it.
/// </summary>
public sealed partial class InventoryManager : IDatabaseClientRaw, IAdFreePass
{
    private readonly DatabaseManager database;
    private readonly ItemsManager items;
    private readonly IllegalItemSafeguard safeguard;
    private readonly EventsManager events;
    private readonly Lazy<IEquipmentAnalytics> analytics;
    private readonly InventoryState state;
    private readonly Dictionary<string, Wallet> wallets = [];

    public InventoryManager(
        DatabaseManager database, ItemsManager items, IllegalItemSafeguard safeguard, EventsManager events, Lazy<IEquipmentAnalytics> analytics,
        EquipmentMigrator migrator, IMigrationAnalytics migrationAnalytics, MigrationPopupManager migrationPopup)
    {
        (this.database, this.items, this.safeguard, this.events, this.analytics) = (database, items, safeguard, events, analytics);
        InventoryLoader loader = new(database, items, migrator, migrationAnalytics);
        state = loader.Load();
        SavedItems = loader.SavedItems;
        foreach (var id in Constants.Currencies.Values) wallets.Add(id, id == Constants.Currencies.LeaguePoints ? OpenLong(id) : Open(id));
        Save();
        if (loader.Changes.Count > 0) migrationPopup.ScheduleMigrationPopup(loader.Changes);
    }

    /// <summary>Raised when anything has changed: a balance, a card, a level, what is worn.</summary>
    public event Action? OnUpdated;

    /// <summary>Raised when there is more or less of something: a currency, a flag, cards.</summary>
    public event Action<ItemChange>? OnStateChanged;

    public event Action<string>? OnItemEquipped;

    /// <summary>Raised when a piece of equipment is owned for the first time.</summary>
    public event Action<IEquipmentReadonly, TransactionPayload>? OnEquipmentUnlocked;

    public Wallet MoneyWallet => wallets[Constants.Currencies.Money];
    public Wallet GemsWallet => wallets[Constants.Currencies.Gems];
    public Wallet LeaguesPointsWallet => wallets[Constants.Currencies.LeaguePoints];
    public Wallet LeaguesCachedPointsWallet => wallets[Constants.Currencies.LeagueCachedPoints];
    public Wallet SurvivalEnergyWallet => wallets[Constants.Currencies.SurvivalEnergy];
    public Wallet SurvivalKeysWallet => wallets[Constants.Currencies.SurvivalKeys];
    public Wallet SurvivalTrophyWallet => wallets[Constants.Currencies.SurvivalTrophy];
    public Wallet HeadshotScoreWallet => wallets[Constants.Currencies.HeadshotScore];
    public Wallet RudiroTokensWallet => wallets[Constants.Currencies.RudiroToken];

    /// <summary>The equipment as the save had it when the game started, before migrations; none without a save.</summary>
    public IReadOnlyList<IEquipmentReadonly> SavedItems { get; }

    /// <summary>The layout and meaning of the save.</summary>
    public int SaveVersion => state.Version;

    string IDatabaseClient.Id => nameof(InventoryManager);
    string IDatabaseClient.DatabaseKey => InventoryLoader.Key;

    bool IAdFreePass.IsAdFree => HasItem(Constants.FlagItems.NoAds);

    /// <summary>Whether the player has some of a currency, a flag, or a piece of equipment, be it without spare cards.</summary>
    public bool HasItem(string id) => Constants.Currencies.Exist(id) || Constants.FlagItems.Exist(id) ? GetItemAmount(id) > 0 : Find(id) is not null;

    public bool HasItem(string id, long amount) => GetItemAmount(id) >= amount;

    /// <summary>The balance of a currency, 1 for a flag that is set, the spare cards of equipment.</summary>
    public long GetItemAmount(string id)
    {
        if (wallets.TryGetValue(id, out var wallet)) return wallet.Balance;
        return Constants.FlagItems.Exist(id) ? state.FlagItems.Contains(id) ? 1 : 0 : Find(id)?.Amount ?? 0;
    }

    /// <summary>Everything the player owns of equipment, in the order in which it was won. Later changes do not alter the list.</summary>
    public IReadOnlyList<IEquipmentReadonly> GetItems() => [.. state.InventoryItems];

    /// <summary>The same as they lie on the shelf: the rarest first.</summary>
    public IEnumerable<IEquipmentReadonly> GetItemsSorted() => InventoryItemSorting.OrderByRarityThenClass(state.InventoryItems);

    public IEquipmentReadonly? GetItem(string id) => Find(id);

    /// <summary>The level of an item; 1 for one that the player does not own.</summary>
    public int GetItemLevel(string id) => Find(id)?.Level ?? 1;

    public IEquipmentReadonly? GetEquippedItemByType(EquipmentSlotType slot) => state.InventoryItems.Find(item => item.IsEquipped && item.SlotType == slot);

    /// <summary>The id of what is worn in a slot; empty when there is nothing.</summary>
    public string GetEquippedItemIdByType(EquipmentSlotType slot) => GetEquippedItemByType(slot)?.Id ?? "";

    /// <summary>Gives the player a currency, a flag or cards of a piece of equipment.</summary>
    public void AddItem(string id, int amount, TransactionPayload payload)
    {
        if (IsNegative(id, amount)) return;
        if (wallets.TryGetValue(id, out var wallet)) wallet.Add(amount, payload);
        else if (Constants.FlagItems.Exist(id)) SetFlag(id, payload);
        else AddCards(GetGivenId(id), amount, payload);
    }

    /// <summary>What the player gets in place of an item: another one when it is retired and not owned. Screens that show a reward ask this first.</summary>
    public string GetGivenId(string id) => Find(id) is null ? safeguard.ValidateAndReplace(id) : id;

    /// <summary>Takes something from the player, or nothing and false when there is less.</summary>
    public bool TryRemoveItem(string id, int amount, TransactionPayload payload)
    {
        if (IsNegative(id, amount)) return false;
        if (wallets.TryGetValue(id, out var wallet)) return wallet.TryRemove(amount, payload);
        if (Constants.FlagItems.Exist(id))
        {
            if (!state.FlagItems.Remove(id)) return false;
            Record(new(id, 0, -1, payload));
            return true;
        }
        if (Find(id) is not { } item || item.Amount < amount) return false;
        item.Amount -= amount;
        Record(new(id, item.Amount, -amount, payload));
        return true;
    }

    /// <summary>Marks an item as worn. It is up to the caller to take off first what the slot holds.</summary>
    public void EquipItem(string id) => SetEquipped(id, true);

    public void UnEquipItem(string id) => SetEquipped(id, false);

    /// <summary>Loads what the player's fighter is seen with.</summary>
    public async Task CacheEquippedItemAssets()
    {
        await items.CacheItems(state.InventoryItems.Where(static item => item.IsEquipped).Select(static item => item.Id));
        items.SignalEquippedItemsCached();
    }

    byte[] IDatabaseClientRaw.GetDataAsBytes() => InventoryLoader.Encode(state);

    private void SetFlag(string id, TransactionPayload payload)
    {
        if (state.FlagItems.Add(id)) Record(new(id, 1, 1, payload));
    }

    private void AddCards(string id, int amount, TransactionPayload payload)
    {
        if (items.GetItem(id) is not { SlotType: not EquipmentSlotType.Unset } catalogued)
        {
            Log.Error($"Nobody can own {id}: the catalogue has no such equipment");
            return;
        }
        var item = Find(id);
        var delta = amount;
        if (item is null)
        {
            // The first card is the item itself. Of several at once all count as spare ones: tables of rewards rely on it.
            item = new() { Id = id, Item = catalogued, SlotType = catalogued.SlotType, Amount = amount == 1 ? 0 : amount };
            item.IsEquipped = !state.InventoryItems.Exists(other => other.SlotType == item.SlotType);
            state.InventoryItems.Add(item);
            Save();
            OnEquipmentUnlocked.Raise(item, payload, this);
        }
        else
        {
            delta = Math.Min(amount, int.MaxValue - item.Amount);
            item.Amount += delta;
        }

        (payload.WeaponName, payload.WeaponType, payload.WeaponRarity) = (id, $"{item.SlotType}", $"{catalogued.Rarity}");
        Record(new(id, item.Amount, delta, payload));
        payload.ResetWeaponData();
    }

    private void SetEquipped(string id, bool isEquipped)
    {
        if (Find(id) is not { } item)
        {
            Log.Error($"Cannot change IsEquipped for {id} because it doesn't exist.");
            return;
        }
        item.IsEquipped = isEquipped;
        Save();
        if (isEquipped) OnItemEquipped.Raise(id, this);
        OnUpdated.Raise(this);
    }

    private Wallet Open(string id)
    {
        var entry = state.CurrencyItems.Find(item => item.Id == id);
        if (entry is null) state.CurrencyItems.Add(entry = new() { Id = id });
        return new(id, entry.Amount, int.MaxValue, change =>
        {
            entry.Amount = (int)change.Balance;
            Record(change);
        });
    }

    private Wallet OpenLong(string id)
    {
        var entry = state.LongCurrencyItems.Find(item => item.Id == id);
        if (entry is null) state.LongCurrencyItems.Add(entry = new() { Id = id });
        return new(id, entry.Amount, long.MaxValue, change =>
        {
            entry.Amount = change.Balance;
            Record(change);
        });
    }

    private EquipmentItem? Find(string id) => state.InventoryItems.Find(item => item.Id == id);

    private void Save() => database.Provide(this);

    private void Record(ItemChange change)
    {
        Save();
        OnStateChanged.Raise(change, this);
        OnUpdated.Raise(this);
    }

    private static bool IsNegative(string id, int amount)
    {
        if (amount < 0) Log.Error($"{amount} of {id} is no amount to give or take");
        return amount < 0;
    }
}
