namespace Farshot.Game.Core;

/// <summary>Item rarities. The numbers are stored in saves and settings.</summary>
public enum RarityType
{
    Unknown = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
}
