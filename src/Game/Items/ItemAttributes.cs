using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items;

// What only items carry. What sort of thing an item is, its id and its name are attributes of Core.

public sealed class RarityAttribute : ValueAttribute<RarityType>
{
    public RarityAttribute() { }

    public RarityAttribute(RarityType rarity) => Value = rarity;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RarityAttribute other) Store(other.Value);
    }
}

/// <summary>Where a piece of equipment belongs, as the table has it.</summary>
public sealed class EquipmentSlotAttribute : ValueAttribute<EquipmentSlotType>
{
    public EquipmentSlotAttribute() { }

    public EquipmentSlotAttribute(EquipmentSlotType slot) => Value = slot;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is EquipmentSlotAttribute other) Store(other.Value);
    }
}

/// <summary>Counts without bounds. Every item gets a counter of its own, never the one that was handed in.</summary>
public abstract class CountAttribute : IntAttribute
{
    protected CountAttribute() : base(0, int.MinValue, int.MaxValue) { }

    protected CountAttribute(int count) : base(count, int.MinValue, int.MaxValue) { }

    public override IAttribute GetInstance() => CopyInstance();
}

/// <summary>How many there are of a rewarded or offered item.</summary>
public sealed class AmountAttribute : CountAttribute
{
    public AmountAttribute() { }

    public AmountAttribute(int amount) : base(amount) { }
}

/// <summary>Tells apart what is alike otherwise: two rewards of the same item, two offers.</summary>
public sealed class UniqueIdAttribute : StringAttribute
{
    public UniqueIdAttribute() : this($"{Guid.NewGuid()}") { }

    public UniqueIdAttribute(string id) : base(id) { }
}

/// <summary>How many stars something has, and how many it can have. Every owner counts his own.</summary>
public sealed class StarsAmountAttribute : IntAttribute
{
    public StarsAmountAttribute() { }

    public StarsAmountAttribute(int stars, int most) : base(stars, 0, most) { }

    public override IAttribute GetInstance() => CopyInstance();
}

/// <summary>Chests and random rewards leave this item out.</summary>
public sealed class RestrictedToDropAttribute : AttributeKind;

/// <summary>The player wears it.</summary>
public sealed class EquippedAttribute : AttributeKind;

/// <summary>Costs the struck fighter the next turn. On an item it means that the weapon can do this.</summary>
public sealed class StunAttribute : AttributeKind;
