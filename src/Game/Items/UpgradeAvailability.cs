namespace Farshot.Game.Items;

/// <summary>Whether an item can have its next level now.</summary>
public enum UpgradeAvailability
{
    Possible = 0,
    MaxLevelReached = 1,
    NoMoney = 2,
    Disabled = 3,
}
