namespace Farshot.Game.Core;

/// <summary>Equipment slots of a fighter. The numbers are stored in saves and settings.</summary>
public enum EquipmentSlotType
{
    Unset = 0,
    Axe = 1,
    Bow = 2,
    Spear = 3,
    Uniform = 4,
    Glasses = 5,
}
