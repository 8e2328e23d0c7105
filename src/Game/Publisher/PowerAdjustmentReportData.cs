namespace Farshot.Game.Publisher;

/// <summary>How an item was fitted to new rules of strength. "Power level" is the item's level here.</summary>
public readonly record struct PowerAdjustmentReportData(
    string ItemId,
    string ItemType,
    string ItemRarity,
    int PreviousItemPowerLevel,
    int PreviousItemStarLevel,
    int NewItemPowerLevel,
    int NewItemStarLevel,
    int PreviousUserPower,
    int NewUserPower);
