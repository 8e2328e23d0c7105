using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Migration;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>
/// Inventory: everything that the player owns. Available from the start without loading. Every change is queued for saving
/// before the events are raised.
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
        this.database = database;
        this.items = items;
        this.safeguard = safeguard;
        this.events = events;
        this.analytics = analytics;
        InventoryLoader loader = new(database, items, migrator, migrationAnalytics);
        state = loader.Load();
        SavedItems = loader.SavedItems;
        foreach (var id in Constants.Currencies.Values) wallets.Add(id, Open(id));
        Save();
        if (loader.Changes.Count > 0) migrationPopup.ScheduleMigrationPopup(loader.Changes);
    }

    /// <summary>Raised after every change: a balance, a card, a level, an equipped item.</summary>
    public event Action? OnUpdated;

    /// <summary>Raised when an amount changes: a currency, a flag, cards.</summary>
    public event Action<ItemChange>? OnStateChanged;

    public event Action<string>? OnItemEquipped;

    /// <summary>Raised when the player gets a piece of equipment for the first time.</summary>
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

    /// <summary>The equipment as it was saved at the start of the game, before migrations; empty without a save.</summary>
    public IReadOnlyList<IEquipmentReadonly> SavedItems { get; }

    /// <summary>Version of the save's format and rules.</summary>
    public int SaveVersion => state.Version;

    string IDatabaseClient.Id => nameof(InventoryManager);
    string IDatabaseClient.DatabaseKey => InventoryLoader.Key;

    bool IAdFreePass.IsAdFree => HasItem(Constants.FlagItems.NoAds);

    /// <summary>Whether the player has a currency, a flag, or a piece of equipment, even without spare cards.</summary>
    public bool HasItem(string id) => Constants.Currencies.Exist(id) || Constants.FlagItems.Exist(id) ? GetItemAmount(id) > 0 : Find(id) is not null;

    public bool HasItem(string id, long amount) => GetItemAmount(id) >= amount;

    /// <summary>The balance of a currency, 1 for a flag that is set, the number of spare cards of equipment.</summary>
    public long GetItemAmount(string id)
    {
        if (wallets.TryGetValue(id, out var wallet)) return wallet.Balance;
        return Constants.FlagItems.Exist(id) ? state.FlagItems.Contains(id) ? 1 : 0 : Find(id)?.Amount ?? 0;
    }

    /// <summary>Snapshot of all equipment that the player owns, in the order of acquisition.</summary>
    public IReadOnlyList<IEquipmentReadonly> GetItems() => [.. state.InventoryItems];

    /// <summary>All equipment in the sort order of the armory: the rarest first.</summary>
    public IEnumerable<IEquipmentReadonly> GetItemsSorted() => InventoryItemSorting.OrderByRarityThenClass(state.InventoryItems);

    public IEquipmentReadonly? GetItem(string id) => Find(id);

    /// <summary>The level of an item; 1 for one that the player does not own.</summary>
    public int GetItemLevel(string id) => Find(id)?.Level ?? 1;

    public IEquipmentReadonly? GetEquippedItemByType(EquipmentSlotType slot) => state.InventoryItems.Find(item => item.IsEquipped && item.SlotType == slot);

    /// <summary>The id of the item equipped in a slot; empty when there is none.</summary>
    public string GetEquippedItemIdByType(EquipmentSlotType slot) => GetEquippedItemByType(slot)?.Id ?? "";

    /// <summary>Adds an amount of a currency, a flag or cards of a piece of equipment.</summary>
    public void AddItem(string id, int amount, TransactionPayload payload)
    {
        if (IsNegative(id, amount)) return;
        if (wallets.TryGetValue(id, out var wallet)) wallet.Add(amount, payload);
        else if (Constants.FlagItems.Exist(id)) SetFlag(id, payload);
        else AddCards(GetGivenId(id), amount, payload);
    }

    /// <summary>
    /// The id of what the player gets for an item: a replacement when it is retired and not owned. Screens that show a reward call
    /// this first.
    /// </summary>
    public string GetGivenId(string id) => Find(id) is null ? safeguard.ValidateAndReplace(id) : id;

    /// <summary>Removes an amount. Returns false and removes nothing when there is less.</summary>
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

    /// <summary>Marks an item as equipped. The caller must first unequip the one in its slot.</summary>
    public void EquipItem(string id) => SetEquipped(id, true);

    public void UnEquipItem(string id) => SetEquipped(id, false);

    /// <summary>Loads the assets of the equipped items.</summary>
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
            Log.Error($"{id} cannot be added: the catalogue has no such equipment");
            return;
        }
        var item = Find(id);
        var delta = amount;
        if (item is null)
        {
            // The first card is the item itself. If several are added at once, all count as spare cards: reward tables rely on it.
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
        if (item.IsEquipped != isEquipped)
        {
            item.IsEquipped = isEquipped;
            Save();
        }
        if (isEquipped) OnItemEquipped.Raise(id, this);
        OnUpdated.Raise(this);
    }

    private Wallet Open(string currency)
    {
        state.SetAmount(currency, state.GetAmount(currency)); // adds an entry for a new currency
        return new(currency, state.GetAmount(currency), InventoryState.LimitOf(currency), change =>
        {
            state.SetAmount(currency, change.Balance);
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
        if (amount < 0) Log.Error($"{amount} of {id}: negative amounts cannot be added or removed");
        return amount < 0;
    }
}
