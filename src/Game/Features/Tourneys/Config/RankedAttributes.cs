using Farshot.Engine;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Tourneys.Config;

/// <summary>The place of a rival in the ranking of the ring, counted from 0.</summary>
public sealed class PlacementNumberAttribute : IntAttribute
{
    public PlacementNumberAttribute() { }

    public PlacementNumberAttribute(int value, int max) : base(value, 0, max) { }
}

/// <summary>The score of a rival in the ranking of the ring.</summary>
public sealed class RankedScoreAttribute : IntAttribute
{
    public RankedScoreAttribute() { }

    public RankedScoreAttribute(int value, int max) : base(value, 0, max) { }
}

/// <summary>What the player must own to enter a stage.</summary>
public sealed class PriceAttribute : ObjectAttribute<IPrice>
{
    public PriceAttribute() { }

    public PriceAttribute(IPrice price) => Value = price;
}

/// <summary>An item that closes a stage once the player owns a certain amount of it.</summary>
public sealed class RequireItemAbsenceAttribute : AttributeKind
{
    public event Action<string, int>? OnValueChanged;

    public string ItemId { get; private set; } = "";
    public int ItemAmount { get; private set; }

    public void SetValue(string itemId, int itemAmount)
    {
        if (ItemId.Length > 0 && (ItemId, ItemAmount) == (itemId, itemAmount)) return;
        (ItemId, ItemAmount) = (itemId, itemAmount);
        RaiseChanged();
        OnValueChanged.Raise(itemId, itemAmount, this);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RequireItemAbsenceAttribute other) SetValue(other.ItemId, other.ItemAmount);
    }

    public override IAttribute CopyInstance()
    {
        var copy = (RequireItemAbsenceAttribute)base.CopyInstance();
        (copy.ItemId, copy.ItemAmount) = (ItemId, ItemAmount);
        return copy;
    }
}
