using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>Base of marker attributes for the type of an item.</summary>
public class ItemTypeAttribute : AttributeKind
{
    public virtual EquipmentSlotType ToSlotType => EquipmentSlotType.Unset;
}

public sealed class CurrencyTypeAttribute : ItemTypeAttribute;

public sealed class TokenTypeAttribute : ItemTypeAttribute;

/// <summary>An item whose reward cannot be doubled.</summary>
public sealed class CannotDoubleAttribute : ItemTypeAttribute;

public class EquipmentTypeAttribute : ItemTypeAttribute;

public class WeaponTypeAttribute : EquipmentTypeAttribute
{
    /// <summary>The marker of a weapon slot; logs an error and returns null for any other slot.</summary>
    public static WeaponTypeAttribute? CreateFromSlotType(EquipmentSlotType slot)
    {
        switch (slot)
        {
            case EquipmentSlotType.Axe: return new AxeTypeAttribute();
            case EquipmentSlotType.Bow: return new BowTypeAttribute();
            case EquipmentSlotType.Spear: return new SpearTypeAttribute();
            default:
                Log.Error($"Unknown weapon type: {slot}");
                return null;
        }
    }
}

public sealed class AxeTypeAttribute : WeaponTypeAttribute
{
    public override EquipmentSlotType ToSlotType => EquipmentSlotType.Axe;
}

public sealed class BowTypeAttribute : WeaponTypeAttribute
{
    public override EquipmentSlotType ToSlotType => EquipmentSlotType.Bow;
}

public sealed class SpearTypeAttribute : WeaponTypeAttribute
{
    public override EquipmentSlotType ToSlotType => EquipmentSlotType.Spear;
}

public sealed class UniformTypeAttribute : EquipmentTypeAttribute
{
    public override EquipmentSlotType ToSlotType => EquipmentSlotType.Uniform;
}

public sealed class GlassesTypeAttribute : EquipmentTypeAttribute
{
    public override EquipmentSlotType ToSlotType => EquipmentSlotType.Glasses;
}
