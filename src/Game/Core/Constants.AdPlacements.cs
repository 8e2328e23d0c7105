namespace Farshot.Game.Core;

public static partial class Constants
{
    /// <summary>Placements of advertisements: RV for rewarded videos, FS for interstitials.</summary>
    public static class AdPlacements
    {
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
        public const string TaskShowVideo = "Task Show Video";
        public const string MenuGiftMoney = "Menu Gift Money";
        public const string ShopGiftMoney = "Shop Gift Money";
        public const string ShopGiftGems = "Shop Gift Gems";
        public const string ShopGiftChest = "Shop Gift Chest";
        public const string SurvivalEnergy = "Survival Energy";
        public const string FreeUpgrade = "Free Upgrade";

        /// <summary>The placement of a video that doubles a won currency.</summary>
        public static string DoubleOf(string itemId) => $"Double {itemId}";
    }
}
