using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Tourneys.Config;

/// <summary>Authored data of a tourney's stage, under the statics tag: its id and, if there are any, the conditions for entering it.</summary>
public sealed class RankedStageData : Attributable
{
    public RankedStageData(string id) => Attributes.AddAttribute<StaticsTag>(new IdAttribute(id));

    public string Id => Attributes.GetAttribute<StaticsTag, IdAttribute>()?.Value ?? "";

    /// <summary>Whether the player owns the entry price.</summary>
    public bool CanAfford(PurchasesManager purchases) =>
        Attributes.GetAttribute<StaticsTag, PriceAttribute>()?.Value is not { } price || purchases.GetPriceStatus(price) is { IsAvailableToPurchase: true };

    /// <summary>Whether the player does not own the item that closes the stage.</summary>
    public bool IsOpenFor(InventoryManager inventory) =>
        Attributes.GetAttribute<StaticsTag, RequireItemAbsenceAttribute>() is not { } closing || inventory.GetItemAmount(closing.ItemId) < closing.ItemAmount;
}
