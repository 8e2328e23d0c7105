namespace Farshot.Game.Core;

/// <summary>The things to do in the game, for whatever leads to them.</summary>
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
