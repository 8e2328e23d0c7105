using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items;

/// <summary>A piece of equipment that somebody brings to a duel, owned or not.</summary>
public sealed record EquipmentData(string ItemId, int UpgradeLevel = 1, int Stars = 0)
{
    /// <summary>An item for a card that shows it.</summary>
    public Item ConvertToItem()
    {
        Item item = new(ItemId);
        item.AddAttribute<StaticsTag>(new StarsAmountAttribute(Stars, Stars));
        return item;
    }

    public override string ToString() => $"{ItemId} L{UpgradeLevel} ★{Stars}";
}
