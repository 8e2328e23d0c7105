namespace Farshot.Game.Core;

/// <summary>
/// Numeric ids of rewards in settings: currencies, kinds of equipment from which one item is drawn, and from 100 to 236 single items,
/// whose numbers are in the catalogue.
/// </summary>
public enum InventoryType
{
    Unset = 0,
    Money = 1,
    Gems = 2,
    GloryPoints = 3,
    LeaguePoints = 4,
    SurvivalKeys = 5,
    SurvivalEnergy = 6,

    // Here, "common" is the rarity that is called uncommon elsewhere, and a helmet is any headwear.
    CommonItem = 401,
    RareItem = 402,
    EpicItem = 403,
    CommonHelmet = 405,
    CommonUniform = 406,
    CommonBow = 407,
    CommonSpear = 408,
    CommonAxe = 409,
    RareHelmet = 410,
    RareUniform = 411,
    RareBow = 412,
    RareSpear = 413,
    RareAxe = 414,
    EpicHelmet = 415,
    EpicUniform = 416,
    EpicBow = 417,
    EpicSpear = 418,
    EpicAxe = 419,
}

public static class InventoryTypes
{
    extension(InventoryType type)
    {
        /// <summary>A kind of equipment, from which one item is drawn.</summary>
        public bool IsKind => type is >= InventoryType.CommonItem and <= InventoryType.EpicItem or >= InventoryType.CommonHelmet and <= InventoryType.EpicAxe;

        /// <summary>The rarity of a kind of equipment; unknown for everything else.</summary>
        public RarityType Rarity => type switch
        {
            InventoryType.CommonItem or >= InventoryType.CommonHelmet and <= InventoryType.CommonAxe => RarityType.Uncommon,
            InventoryType.RareItem or >= InventoryType.RareHelmet and <= InventoryType.RareAxe => RarityType.Rare,
            InventoryType.EpicItem or >= InventoryType.EpicHelmet and <= InventoryType.EpicAxe => RarityType.Epic,
            _ => RarityType.Unknown,
        };
    }
}
