namespace Farshot.Game.Items;

/// <summary>What a weapon does now and then besides hurting. The numbers are stored in settings.</summary>
public enum ItemSkill
{
    None = 0,
    Stun = 1,
    Electricity = 2,
    Bubbles = 3,
    CriticalHit = 4,
}
