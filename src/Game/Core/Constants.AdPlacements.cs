namespace Farshot.Game.Core;

public static partial class Constants
{
    /// <summary>Placements of advertisements: RV for rewarded videos, FS for interstitials.</summary>
    public static class AdPlacements
    {
        public const string DoubleActionTournamentPoints = "Double ActionTournamentPoints";
        public const string LeagueMilestoneReward = "LeagueMilestoneReward";
        public const string LoseMatchRvPlacement = "Match Lose Screen RV";
        public const string LoseMatchFsPlacement = "Match Lose Screen FS";
        public const string RudiroAttemptsRvPlacement = "Rudiro Attempts RV";
        public const string LoseRudiroRvPlacement = "Rudiro Lose Screen RV";
        public const string LoseRudiroFsPlacement = "Rudiro Lose Screen FS";
        public const string LoseSurvivalRvPlacement = "Survival Lose Screen RV";
        public const string LoseSurvivalFsPlacement = "Survival Lose Screen FS";
        public const string WinMatchFsPlacement = "Match Win Screen FS";
        public const string WinRudiroFsPlacement = "Rudiro Win Screen FS";
        public const string WinSurvivalFsPlacement = "Survival Win Screen FS";
        public const string DoubleLeaguePointsRvPlacement = "Double LeaguePoints";
        public const string DoubleMoneyRvPlacement = "Double Money";
        public const string DoubleHeadshotScoreRvPlacement = "Double HeadshotScore";
        public const string DoubleSurvivalKeysRvPlacement = "Double Survival Keys";
        public const string DoubleUnknownRvPlacement = "Double Unknown";
        public const string TaskShowVideo = "Task Show Video";
        public const string ShopGiftMoney = "Shop Gift Money";
        public const string ShopGiftGems = "Shop Gift Gems";
        public const string ShopGiftChest = "Shop Gift Chest";
        public const string SurvivalEnergy = "Survival Energy";
        public const string FreeUpgrade = "Free Upgrade";
    }
}
