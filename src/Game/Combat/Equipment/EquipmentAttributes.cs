using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Tag of the equipment slots' attributes.</summary>
public abstract class EquipmentsTag : ITag;

/// <summary>Item id of one slot; empty for none. Setting it changes the fighter's equipment.</summary>
public abstract class EquipmentAttribute : StringAttribute;

public sealed class WeaponAttribute : EquipmentAttribute;

/// <summary>The uniform.</summary>
public sealed class ArmorAttribute : EquipmentAttribute;

/// <summary>The glasses or other headwear.</summary>
public sealed class HelmetAttribute : EquipmentAttribute;

/// <summary>Upgrade level of an item.</summary>
public abstract class LevelAttribute() : IntAttribute(1, 1, int.MaxValue);

public sealed class WeaponUpgradeLevelAttribute : LevelAttribute;
public sealed class ArmorUpgradeLevelAttribute : LevelAttribute;
public sealed class HelmetUpgradeLevelAttribute : LevelAttribute;

public abstract class StarsAttribute() : IntAttribute(0, 0, int.MaxValue);

public sealed class WeaponStarsAttribute : StarsAttribute;
public sealed class ArmorStarsAttribute : StarsAttribute;
public sealed class HelmetStarsAttribute : StarsAttribute;
