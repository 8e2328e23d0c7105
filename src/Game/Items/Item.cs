using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Items;

/// <summary>
/// A currency, a token or a piece of equipment. What it is, how it looks and how it grows is told by its attributes.
/// The items of the catalogue are shared by everybody: take a copy before you change one.
/// </summary>
public sealed class Item : Attributable, IEquatable<Item>
{
    public Item() : this("", 0) { }

    /// <summary>An item as the catalogue has it, without an amount.</summary>
    public Item(string id) => this.AddAttribute<StaticsTag>(new IdAttribute(id));

    /// <summary>So many of an item, to be shown or given.</summary>
    public Item(string id, int amount) : this(id)
    {
        this.AddAttribute<DynamicsTag>(new AmountAttribute(amount));
        this.AddAttribute<StaticsTag, UniqueIdAttribute>();
    }

    public ItemsSet Set { get; set; }
    public ItemClassType Class { get; set; }

    public string Id => Static<IdAttribute>()?.Value ?? "";
    public RarityType Rarity => Static<RarityAttribute>()?.Value ?? RarityType.Uncommon;
    public bool HasRarity => Static<RarityAttribute>() is not null;
    public bool IsCurrency => Static<CurrencyTypeAttribute>() is not null;

    /// <summary>The key of the item's name; empty when it has none.</summary>
    public string LocalizedName => Static<LocalizedNameAttribute>()?.LocalizationKey ?? "";

    /// <summary>Only in the copy that <see cref="ItemsManager.GetItemWithAssetsAsync"/> gives.</summary>
    public Picture? Picture => Static<SpriteAttribute>()?.Value;

    public int Stars => Static<StarsAmountAttribute>()?.Value ?? 0;
    public EquipmentSlotType SlotType => Static<EquipmentTypeAttribute>()?.ToSlotType ?? EquipmentSlotType.Unset;

    /// <summary>How the item grows; null for what cannot be upgraded.</summary>
    public CardUpgradableInfo? CardUpgradableInfo => Static<CardsUpgradableInfosAttribute>()?.UpgradableInfo;

    public int MaxLevel => Limit(static info => info.MaxLevel);
    public int MaxStars => Limit(static info => info.MaxStars);

    /// <summary>An item with attributes of its own. It counts as none if this one says nothing about that.</summary>
    public Item CopyInstance()
    {
        Item copy = new() { Set = Set, Class = Class };
        foreach (var tag in Attributes.Tags)
        {
            foreach (var attribute in Attributes.All(tag)) copy.Attributes.AddAttribute(tag, attribute.CopyInstance());
        }
        return copy;
    }

    /// <summary>The same id and rarity make the same item, however many there are of it.</summary>
    public bool Equals(Item? other) => other is not null && other.Id == Id && other.Rarity == Rarity;
    public override bool Equals(object? other) => Equals(other as Item);
    public override int GetHashCode() => Id.GetHashCode();
    public override string ToString() => Id;

    private T? Static<T>() where T : class, IAttribute => this.GetAttribute<StaticsTag, T>();

    private int Limit(Func<CardUpgradableInfo, int> limit)
    {
        if (CardUpgradableInfo is { } info) return limit(info);
        Log.Error($"Item with ID = {Id} doesn't have upgrades!");
        return 0;
    }
}
