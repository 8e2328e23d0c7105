namespace Farshot.Game.Publisher;

/// <summary>Placement names in analytics: where players receive and spend currencies and items.</summary>
public static class Placements
{
    public const string Undefined = "Undefined";
    public const string Cheats = "Cheats";
    public const string MainMenu = "MainMenu";
    public const string Store = "Store";
    public const string Armory = "Armory";
    public const string DailyTasks = "DailyTasks";
    public const string WinsCountPrize = "WinsCountPrize";
    public const string OfferPreviewScreen = "OfferPreviewScreen";
    public const string EventUnlockPopup = "EventUnlockPopup";
    public const string SurveyReward = "SurveyReward";

    /// <summary>Refund of a failed purchase, of a lost item, or after a change of the rules.</summary>
    public const string Refund = "Refund";

    public const string BattleFinish = "BattleFinish";
    public const string LoseScreen = "Lose Screen";

    public const string Leagues = "Leagues";
    public const string LeaguesRewardedVideo = "Leagues_Rv";

    public const string Speedup = "Speedup";
    public const string HeadshotEventFinish = "HeadshotEventFinish";

    public const string SurvivalShop = "SurvivalShop";
    public const string SurvivalShopOptionPrefix = "SurvivalShopOption_";

    public const string WorldClashEventReward = "WorldClashEventReward";
    public const string WorldClashBoost = "WorldClashBoost";

    public const string ActionTournamentEventReward = "ActionTournamentEventReward";
    public const string ActionTournamentThresholdReward = "ActionTournamentThresholdReward";
    public const string ActionTournamentEndMatch = "ActionTournamentEndMatch";
    public const string ActionTournamentEventShop = "ActionTournamentEventShop";
}

/// <summary>Finer labels inside a placement.</summary>
public static class SubPlacements
{
    public const string DoubleButton = "DoubleButton";
}

/// <summary>Stages of a ranked match at which currencies change.</summary>
public static class RankedContexts
{
    public const string Lose = "Lose";
}

public static class ArmoryContexts
{
    public const string Upgrade = "Upgrade";
    public const string LevelUpRefund = "LevelUpRefund";
}
