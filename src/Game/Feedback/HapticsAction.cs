namespace Farshot.Game.Feedback;

/// <summary>What can be felt in the hand. The numbers are used in settings.</summary>
public enum HapticsAction
{
    None = 0,
    UITap = 1,
    UIAccrualOneReward = 5,
    AimingStartBow = 15,
    AimingStartAxe = 16,
    AimingStartSpear = 17,
    AimingTickBow = 18,
    AimingTickAxe = 19,
    AimingTickSpear = 20,
    AimingFinishBow = 21,
    AimingFinishAxe = 22,
    AimingFinishSpear = 23,
    ProjectileMissed = 36,
}
