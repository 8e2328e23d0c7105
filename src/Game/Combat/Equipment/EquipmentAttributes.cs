using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Equipment;

/// <summary>What a fighter wears and holds.</summary>
public abstract class EquipmentsTag : ITag;

/// <summary>The id of the item in one slot; empty for nothing. Whoever sets it dresses the fighter.</summary>
public abstract class EquipmentAttribute : StringAttribute;

public sealed class WeaponAttribute : EquipmentAttribute;

/// <summary>The uniform.</summary>
public sealed class ArmorAttribute : EquipmentAttribute;

/// <summary>The glasses, or whatever sits on the head.</summary>
public sealed class HelmetAttribute : EquipmentAttribute;

/// <summary>How far an item is upgraded.</summary>
public abstract class LevelAttribute() : IntAttribute(1, 1, int.MaxValue);

public sealed class WeaponUpgradeLevelAttribute : LevelAttribute;
public sealed class ArmorUpgradeLevelAttribute : LevelAttribute;
public sealed class HelmetUpgradeLevelAttribute : LevelAttribute;

public abstract class StarsAttribute() : IntAttribute(0, 0, int.MaxValue);

public sealed class WeaponStarsAttribute : StarsAttribute;
public sealed class ArmorStarsAttribute : StarsAttribute;
public sealed class HelmetStarsAttribute : StarsAttribute;
