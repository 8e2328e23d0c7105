namespace Farshot.Game.Core;

public static partial class Constants
{
    /// <summary>Text keys shared by several screens.</summary>
    public static class Localization
    {
        public const string TINY_MESSAGE_GEMS = "TINY_MESSAGE_GEMS";
        public const string TINY_MESSAGE_ITEM_EQUIPPED = "TINY_MESSAGE_ITEM_EQUIPPED";
        public const string TINY_MESSAGE_CARDS = "TINY_MESSAGE_CARDS";
        public const string TINY_MESSAGE_MONEY = "TINY_MESSAGE_MONEY";
        public const string TINY_MESSAGE_LEVEL_UP_REFUND_LOCKED = "TINY_MESSAGE_LEVEL_UP_REFUND_LOCKED";
        public const string TINY_MESSAGE_CHECK_INTERNET = "TINY_MESSAGE_CHECK_INTERNET";
        public const string LEVEL_PROGRESS_FORMAT = "LEVEL_PROGRESS_FORMAT";
        public const string RANK_PROGRESS_FORMAT = "RANK_PROGRESS_FORMAT";
        public const string LEVEL_NUM = "LEVEL_NUM";
        public const string RATE_US_TITLE = "Rate.Us.Title";
        public const string RATE_US_MESSAGE = "Rate.Us.Message";
        public const string RATE_US_RATE = "Rate.Us.Rate";
        public const string RATE_US_POSTPONE = "Rate.Us.Postpone";
        public const string GET_MORE_HEADER_MONEY = "GetMore.HeaderMoney";
        public const string GET_MORE_HEADER_GEMS = "GetMore.HeaderGems";
        public const string GET_MORE_BUTTON_GO = "GetMore.ButtonGo";
    }
}
