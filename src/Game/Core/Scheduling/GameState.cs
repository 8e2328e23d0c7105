namespace Farshot.Game.Core.Scheduling;

/// <summary>States of the game: menu pages, matches, popups, loading.</summary>
public enum GameState
{
    Empty = 0,
    MainMenu = 1,
    Armory = 2,
    Store = 3,
    Ranked = 4,
    DailyTasks = 5,
    Popup = 6,
    Match = 7,
    PackPreview = 8,
    RewardSequence = 9,
    Debug = 10,
    DiscoveryActions = 11,
    Login = 12,
    CharacterPreview = 13,
}
