namespace Farshot.Game.Core;

public static partial class Constants
{
    /// <summary>Keys of texts that several screens show.</summary>
    public static class Localization
    {
        public const string TINY_MESSAGE_GEMS = "TINY_MESSAGE_GEMS";
        public const string TINY_MESSAGE_ITEM_EQUIPPED = "TINY_MESSAGE_ITEM_EQUIPPED";
        public const string TINY_MESSAGE_CARDS = "TINY_MESSAGE_CARDS";
        public const string TINY_MESSAGE_MONEY = "TINY_MESSAGE_MONEY";
        public const string TINY_MESSAGE_LEVEL_UP_REFUND_LOCKED = "TINY_MESSAGE_LEVEL_UP_REFUND_LOCKED";
        public const string TINY_MESSAGE_AT_POINTS = "TINY_MESSAGE_AT_POINTS";
        public const string TINY_MESSAGE_CHECK_INTERNET = "TINY_MESSAGE_CHECK_INTERNET";
        public const string LEVEL_PROGRESS_FORMAT = "LEVEL_PROGRESS_FORMAT";
        public const string RANK_PROGRESS_FORMAT = "RANK_PROGRESS_FORMAT";
        public const string LEVEL_NUM = "LEVEL_NUM";
        public const string ItemLevelLocalizationKey = "Inventory.Lvl";
        public const string UNLOCKED = "FeaturePreview.Unlocked";
        public const string CLAIMED = "Pods.Claimed";
        public const string WIN_X_MATCHES = "Task.WinMatches";
        public const string LEAVE_PENALTY_SAVEBUCKS_POINTS = "LevelContext.SaveBucksPoints";
        public const string LEAVE_PENALTY_SAVEBUCKS = "LevelContext.SaveYourBucks";
        public const string RATE_US_TITLE = "Rate.Us.Title";
        public const string RATE_US_MESSAGE = "Rate.Us.Message";
        public const string RATE_US_RATE = "Rate.Us.Rate";
        public const string RATE_US_POSTPONE = "Rate.Us.Postpone";
        public const string GET_MORE_HEADER_MONEY = "GetMore.HeaderMoney";
        public const string GET_MORE_HEADER_GEMS = "GetMore.HeaderGems";
        public const string GET_MORE_BUTTON_GO = "GetMore.ButtonGo";
        public const string GET_MORE_PLAY_MATCH_NAME = "GetMore.PlayMatchName";
        public const string GET_MORE_PLAY_MATCH_DESC = "GetMore.PlayMatchDesc";
        public const string GET_MORE_RUDIRO_NAME = "GetMore.RudiroName";
        public const string GET_MORE_RUDIRO_DESC = "GetMore.RudiroDesc";
        public const string GET_MORE_SHOP_NAME = "GetMore.ShopName";
        public const string GET_MORE_SHOP_DESC = "GetMore.ShopDesc";
        public const string GET_MORE_DAILY_TASKS_NAME = "GetMore.DailyTasksName";
        public const string GET_MORE_DAILY_TASKS_DESC = "GetMore.DailyTasksDesc";
        public const string GET_MORE_DAMAGE_DEALER_NAME = "GetMore.DamageDealerName";
        public const string GET_MORE_DAMAGE_DEALER_DESC = "GetMore.DamageDealerDesc";
        public const string GET_MORE_BULLSEYE_BLITZ_NAME = "GetMore.BullseyeBlitzName";
        public const string GET_MORE_BULLSEYE_BLITZ_DESC = "GetMore.BullseyeBlitzDesc";
        public const string GET_MORE_WORLDCLASH_NAME = "GetMore.WorldClashName";
        public const string GET_MORE_WORLDCLASH_DESC = "GetMore.WorldClashDesc";
        public const string GET_MORE_HEADSHOT_NAME = "GetMore.HeadshotName";
        public const string GET_MORE_HEADSHOT_DESC = "GetMore.HeadshotDesc";
    }
}
