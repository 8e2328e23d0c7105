namespace Farshot.Game.Items;

/// <summary>Random side effect of a weapon besides its damage. The numbers are stored in settings.</summary>
public enum ItemSkill
{
    None = 0,
    Stun = 1,
    Electricity = 2,
    Bubbles = 3,
    CriticalHit = 4,
}
