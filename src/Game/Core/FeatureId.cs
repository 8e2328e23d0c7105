namespace Farshot.Game.Core;

/// <summary>Identifies the game's features, for navigation and unlocks.</summary>
public enum FeatureId
{
    PlayMatch = 0,
    ShopMoney = 1,
    ShopGems = 2,
    DailyTasks = 3,
    Leagues = 4,
    Headshot = 5,
    WorldClash = 6,
    DamageDealer = 7,
    BullseyeBlitz = 8,
    RudiroTournament = 9,
    SurvivalTournament = 10,
}
