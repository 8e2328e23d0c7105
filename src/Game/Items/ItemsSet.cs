namespace Farshot.Game.Items;

/// <summary>Items that are made to be worn together.</summary>
public enum ItemsSet
{
    None = 0,
    Valkyrie = 1,
    Maid = 2,
    Christmas = 3,
    Lifeguard = 4,
    SchoolGirl = 5,
    MoonWarden = 6,
    LollyPop = 7,
    Succubus = 8,
    SunKeeper = 9,
    Cyberpunk = 10,
    Velisse = 11,
}
