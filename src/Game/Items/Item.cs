using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Items;

/// <summary>
/// A currency, a token or a piece of equipment, described by its attributes. The catalogue's instances are shared: copy an item
/// before you change it.
/// </summary>
public sealed class Item : Attributable, IEquatable<Item>
{
    public Item() : this("", 0) { }

    /// <summary>An item without an amount.</summary>
    public Item(string id) => this.AddAttribute<StaticsTag>(new IdAttribute(id));

    /// <summary>An amount of an item, to be shown or granted.</summary>
    public Item(string id, int amount) : this(id)
    {
        this.AddAttribute<DynamicsTag>(new AmountAttribute(amount));
        this.AddAttribute<StaticsTag, UniqueIdAttribute>();
    }

    public ItemsSet Set { get; init; }
    public ItemClassType Class { get; init; }

    public string Id => Static<IdAttribute>()?.Value ?? "";
    public RarityType Rarity => Static<RarityAttribute>()?.Value ?? RarityType.Uncommon;
    public bool HasRarity => Static<RarityAttribute>() is not null;
    public bool IsCurrency => Static<CurrencyTypeAttribute>() is not null;

    /// <summary>Localization key of the name; empty when there is none.</summary>
    public string LocalizedName => Static<LocalizedNameAttribute>()?.LocalizationKey ?? "";

    /// <summary>Only available in the copy returned by <see cref="ItemsManager.GetItemWithAssetsAsync"/>.</summary>
    public Picture? Picture => Static<SpriteAttribute>()?.Value;

    public int Stars => Static<StarsAmountAttribute>()?.Value ?? 0;
    public EquipmentSlotType SlotType => Static<EquipmentTypeAttribute>()?.ToSlotType ?? EquipmentSlotType.Unset;

    /// <summary>The characteristics of the item, with their growth if it has levels; null for an item without any.</summary>
    public CardUpgradableInfo? CardUpgradableInfo => Upgrades ?? Static<NotUpgradableCardInfoAttribute>()?.UpgradableInfo;

    public int MaxLevel => Limit(static info => info.MaxLevel);
    public int MaxStars => Limit(static info => info.MaxStars);

    /// <summary>A copy with attributes of its own. Without an amount attribute, its amount is 0.</summary>
    public Item CopyInstance()
    {
        Item copy = new() { Set = Set, Class = Class };
        foreach (var tag in Attributes.Tags)
        {
            foreach (var attribute in Attributes.All(tag)) copy.Attributes.AddAttribute(tag, attribute.CopyInstance());
        }
        return copy;
    }

    /// <summary>Items with the same id and rarity are equal, whatever their amounts.</summary>
    public bool Equals(Item? other) => other is not null && other.Id == Id && other.Rarity == Rarity;
    public override bool Equals(object? other) => Equals(other as Item);
    public override int GetHashCode() => Id.GetHashCode();
    public override string ToString() => Id;

    private CardUpgradableInfo? Upgrades => Static<CardsUpgradableInfosAttribute>()?.UpgradableInfo;

    private T? Static<T>() where T : class, IAttribute => this.GetAttribute<StaticsTag, T>();

    private int Limit(Func<CardUpgradableInfo, int> limit)
    {
        if (Upgrades is { } info) return limit(info);
        Log.Error($"Item with ID = {Id} doesn't have upgrades!");
        return 0;
    }
}
