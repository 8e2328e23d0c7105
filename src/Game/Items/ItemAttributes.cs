using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items;

// Attributes of items only. The kind of an item, its id and its name are attributes of Core.

public sealed class RarityAttribute : ValueAttribute<RarityType>
{
    public RarityAttribute() { }

    public RarityAttribute(RarityType rarity) => Value = rarity;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RarityAttribute other) Store(other.Value);
    }
}

/// <summary>The slot of a piece of equipment, as in the table.</summary>
public sealed class EquipmentSlotAttribute : ValueAttribute<EquipmentSlotType>
{
    public EquipmentSlotAttribute() { }

    public EquipmentSlotAttribute(EquipmentSlotType slot) => Value = slot;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is EquipmentSlotAttribute other) Store(other.Value);
    }
}

/// <summary>Counter without limits. Every item gets its own instance, never the one that was passed in.</summary>
public abstract class CountAttribute : IntAttribute
{
    protected CountAttribute() : base(0, int.MinValue, int.MaxValue) { }

    protected CountAttribute(int count) : base(count, int.MinValue, int.MaxValue) { }

    public override IAttribute GetInstance() => CopyInstance();
}

/// <summary>The amount of a rewarded or offered item.</summary>
public sealed class AmountAttribute : CountAttribute
{
    public AmountAttribute() { }

    public AmountAttribute(int amount) : base(amount) { }
}

/// <summary>Distinguishes otherwise equal objects: two rewards of the same item, two offers.</summary>
public sealed class UniqueIdAttribute : StringAttribute
{
    public UniqueIdAttribute() : this($"{Guid.NewGuid()}") { }

    public UniqueIdAttribute(string id) : base(id) { }
}

/// <summary>The number of stars and its maximum. Every owner has its own instance.</summary>
public sealed class StarsAmountAttribute : IntAttribute
{
    public StarsAmountAttribute() { }

    public StarsAmountAttribute(int stars, int most) : base(stars, 0, most) { }

    public override IAttribute GetInstance() => CopyInstance();
}

/// <summary>Excludes an item from chests and random rewards.</summary>
public sealed class RestrictedToDropAttribute : AttributeKind;

/// <summary>Marks an item as equipped.</summary>
public sealed class EquippedAttribute : AttributeKind;

/// <summary>Stun: the fighter who is hit loses the next turn. On an item it means that the weapon can stun.</summary>
public sealed class StunAttribute : AttributeKind;
