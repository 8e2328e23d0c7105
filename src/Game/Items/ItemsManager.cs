using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Items;

/// <summary>
/// Item catalogue: all items by id, available from the start. Pictures and weapon models are loaded by <see
/// cref="GetItemWithAssetsAsync"/> into a copy that all callers share.
/// </summary>
public sealed class ItemsManager
{
    private readonly Dictionary<string, Item> items = [];
    private readonly Dictionary<InventoryType, string> numbers = [];
    private readonly Dictionary<string, Task<(Item Item, bool IsComplete)>> loaded = [];
    private readonly TaskCompletionSource equippedItems = new();
    private readonly ItemProgression progression;
    private readonly Lazy<IReadOnlyList<IItemArt>> art;

    public ItemsManager(ItemsTable table, RemoteConfigsManager settings, ItemProgression progression, Lazy<IReadOnlyList<IItemArt>> art)
    {
        (this.progression, this.art) = (progression, art);
        if (settings.Get<NewUniformRemoteConfig>().IsEnabled) table.UseAlternatives();
        table.ApplyDataFromJson(settings.Get<NewItemsConfig>().JsonText?.ToString());
        foreach (var (id, row) in table.Currencies) Add(row, Build(id, row, new CurrencyTypeAttribute()));
        foreach (var (id, row) in table.Tokens) Add(row, Build(id, row, new TokenTypeAttribute()));
        foreach (var (id, row) in table.Equipment) Add(row, BuildEquipment(id, row));
    }

    /// <summary>Completes when the assets of the equipped items are loaded.</summary>
    public Task WaitUntilEquippedItemsCached => equippedItems.Task;

    public void SignalEquippedItemsCached() => equippedItems.TrySetResult();

    /// <summary>Loads the missing assets, and completes when those of every item are loaded.</summary>
    public Task WaitUntilCached() => CacheItems([.. items.Keys]);

    /// <summary>The catalogue's shared instance; null for an unknown id.</summary>
    public Item? GetItem(string? id) => string.IsNullOrEmpty(id) ? null : items.GetValueOrDefault(id);

    /// <summary>The id of the item with this number in settings; null for a number that stands for no single item.</summary>
    public string? GetItemId(InventoryType number) => numbers.GetValueOrDefault(number);

    /// <summary>The rarity of a kind or single piece of equipment, by its number in settings; unknown for everything else.</summary>
    public RarityType GetRarity(InventoryType number) => number.IsKind ? number.Rarity
        : GetItem(GetItemId(number)) is { SlotType: not EquipmentSlotType.Unset, HasRarity: true } item ? item.Rarity : RarityType.Unknown;

    public IReadOnlyCollection<Item> GetItems() => items.Values;

    /// <summary>All items except currencies and flags.</summary>
    public IEnumerable<Item> GetItemsIEnumerable() =>
        items.Values.Where(static item => !Constants.Currencies.Exist(item.Id) && !Constants.FlagItems.Exist(item.Id));

    /// <summary>The first item of the lowest rarity in a slot; null for a slot without items.</summary>
    public Item? GetPlainest(EquipmentSlotType slot) => GetItemsIEnumerable().Where(item => item.SlotType == slot).MinBy(static item => item.Rarity);

    /// <summary>The item with its picture and other assets; null for an unknown id.</summary>
    public async Task<Item?> GetItemWithAssetsAsync(string? id)
    {
        if (GetItem(id) is not { } item) return null;
        if (!loaded.TryGetValue(item.Id, out var loading)) loaded[item.Id] = loading = LoadArt(item);
        var (copy, isComplete) = await loading;
        if (!isComplete && loaded.GetValueOrDefault(item.Id) == loading) loaded.Remove(item.Id); // the next call tries again
        return copy;
    }

    public Task CacheItem(string id) => GetItemWithAssetsAsync(id);

    public Task CacheItems(IEnumerable<string> ids) => Task.WhenAll(ids.Select(CacheItem));

    /// <summary>Runs all asset loaders. One that fails does not stop the others.</summary>
    private async Task<(Item Item, bool IsComplete)> LoadArt(Item item)
    {
        var copy = item.CopyInstance();
        var succeeded = await Task.WhenAll(art.Value.Select(async part =>
        {
            try
            {
                await part.AddTo(copy);
                return true;
            }
            catch (Exception error)
            {
                Log.Error($"{item.Id} has an invalid {part.GetType().Name}", error);
                return false;
            }
        }));
        return (copy, !succeeded.Contains(false));
    }

    private void Add(ItemRow row, Item item)
    {
        items.Add(item.Id, item);
        if (row.Number is not InventoryType.Unset) numbers.Add(row.Number, item.Id);
    }

    private Item Build(string id, ItemRow row, ItemTypeAttribute kind)
    {
        Item item = new(id) { Set = row.Set, Class = row.Class };
        item.AddAttribute<StaticsTag>(new RarityAttribute(row.Rarity));
        item.AddAttribute<StaticsTag>(new StarsAmountAttribute(row.Stars, Math.Max(row.Stars, progression.MaxStars)));
        item.AddAttribute<StaticsTag>(new LocalizedNameAttribute($"Item.{id}"));
        item.AddAttribute<StaticsTag>(kind);
        if (row is { Slot: EquipmentSlotType.Unset, Stats.Count: > 0 })
            item.AddAttribute<StaticsTag>(new NotUpgradableCardInfoAttribute(row.Stats.Keys.First(), new(progression, row.Stats)));
        if (row.CannotDouble) item.AddAttribute<StaticsTag, CannotDoubleAttribute>();
        return item;
    }

    private Item BuildEquipment(string id, ItemRow row)
    {
        EquipmentTypeAttribute kind = row.Slot switch
        {
            EquipmentSlotType.Axe => new AxeTypeAttribute(),
            EquipmentSlotType.Bow => new BowTypeAttribute(),
            EquipmentSlotType.Spear => new SpearTypeAttribute(),
            EquipmentSlotType.Uniform => new UniformTypeAttribute(),
            EquipmentSlotType.Glasses => new GlassesTypeAttribute(),
            _ => throw new InvalidDataException($"The item {id} has no slot."),
        };
        var mainCharacteristic = row.Slot switch
        {
            EquipmentSlotType.Uniform => Constants.Characteristics.Health,
            EquipmentSlotType.Glasses => Constants.Characteristics.Accuracy,
            _ => Constants.Characteristics.Damage,
        };
        var item = Build(id, row, kind);
        item.AddAttribute<StaticsTag>(new EquipmentSlotAttribute(row.Slot));
        item.AddAttribute<StaticsTag>(new CardsUpgradableInfosAttribute(mainCharacteristic, new(progression, row.Stats), row.Skill));
        if (row.Skill is ItemSkill.Stun) item.AddAttribute<EffectsTag, StunAttribute>();
        if (row.RestrictedToDrop) item.AddAttribute<StaticsTag, RestrictedToDropAttribute>();
        return item;
    }
}
