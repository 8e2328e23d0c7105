namespace Farshot.Game.Items;

/// <summary>Whether an item can get its next level now, or what is missing.</summary>
public enum UpgradeAvailability
{
    Possible = 0,
    MaxLevelReached = 1,
    NoMoney = 2,
    Disabled = 3,
}
