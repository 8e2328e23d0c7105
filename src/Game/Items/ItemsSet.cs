namespace Farshot.Game.Items;

/// <summary>Item sets: equipment that is designed to be worn together.</summary>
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
