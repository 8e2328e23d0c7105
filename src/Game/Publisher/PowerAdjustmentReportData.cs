namespace Farshot.Game.Publisher;

/// <summary>Analytics record of an item's adjustment to a new power formula. "Power level" is the item's level here.</summary>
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
