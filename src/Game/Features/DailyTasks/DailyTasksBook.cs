using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Quests;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>
/// Catalogue of all daily tasks. A day contains a few of each difficulty that are possible for the player. Some belong to every
/// day: the first duel and a visit to the Ring Cup always count, even without a win.
/// </summary>
public static class DailyTasksBook
{
    public static readonly Dictionary<int, DailyTasksConfig.DifficultData> DifficultDatas = new()
    {
        [1] = new(Amount: 4, Experience: 20),
        [2] = new(Amount: 3, Experience: 30),
        [3] = new(Amount: 2, Experience: 60),
    };

    private static OpenUIScreenBehaviour Armory => Page(GameState.Armory);

    /// <summary>Creates new instances of all tasks for one day.</summary>
    /// <param name="wins">The player's wins on the ladder.</param>
    public static IReadOnlyList<DailyTask> Open(int wins) =>
    [
        Task(1, "PlayOne", new GamesPlayedCondition { SatisfyingValue = 1 }, isGuaranteed: true),
        Task(1, "Play", new GamesPlayedCondition { SatisfyingValue = 3 }),
        Task(1, "WinMatches", new WinsCountCondition { SatisfyingValue = 2 }),
        Task(1, "Headshots", new HeadshotsCountCondition { SatisfyingValue = 2 }),
        Task(1, "Time", new PlaytimeCondition { SatisfyingValue = 600 }, number: 10),
        Task(1, "Spend", new SpendItemCondition { SatisfyingValue = 200, ItemId = Constants.Currencies.Money }, Armory),
        Upgrade("UpgradeBow", new BowTypeAttribute()),
        Upgrade("UpgradeAxe", new AxeTypeAttribute()),
        Upgrade("UpgradeSpear", new SpearTypeAttribute()),
        Task(1, "Gift", new GiftReceivedCondition(), new OpenStoreScreenOnGiftBehaviour()),
        Task(1, "FreeChest", new ConsumableOfferExecutedCondition { OfferId = "video-chest" }, new OpenStoreScreenOnGiftBehaviour()),
        Task(1, "Video", new RewardedTaskVideoWatchedCondition(), new WatchRewardedVideoBehaviour(), isGuaranteed: true),
        InRing(1, "TourneyOne", times: 1, isGuaranteed: true),

        Task(2, "WinMatches", new WinsCountCondition { SatisfyingValue = 4 }),
        Win("WinBow", new BowTypeAttribute()),
        Win("WinAxe", new AxeTypeAttribute()),
        Win("WinSpear", new SpearTypeAttribute()),
        Task(2, "Headshots", new HeadshotsCountCondition { SatisfyingValue = 5 }),
        Task(2, "WinHealthy", new WinWithHealthPercentCondition { SatisfyingValue = 2, HealthPercent = 50 }, limit: 50),
        Task(2, "Earn", new ReceiveWinMoneyCondition { SatisfyingValue = 500 }),
        Task(2, "Save", new ItemAmountCondition { SatisfyingValue = 1000, ItemId = Constants.Currencies.Money },
            appearance: new ItemAmountLessCondition { SatisfyingValue = 500, ItemId = Constants.Currencies.Money }),
        Task(2, "WinAndHeadshots", new AndCondition(new WinsCountCondition { SatisfyingValue = 2 }, new HeadshotsCountCondition { SatisfyingValue = 3 }),
            number: 2, limit: 3),
        Task(2, "Time", new PlaytimeCondition { SatisfyingValue = 1200 }, number: 20),

        Task(3, "WinRow", new WinInRowCondition { SatisfyingValue = 3 }),
        Task(3, "WinsInTotal", new GlobalWinsCountCondition { SatisfyingValue = NextMilestone(wins) }),
        Task(3, "WinShots", new WinsInShotsCondition { SatisfyingValue = 2, ShotsCount = 3 }, limit: 3),
        Task(3, "Headshots", new HeadshotsCountCondition { SatisfyingValue = 10 }),
        Task(3, "Earn", new ReceiveWinMoneyCondition { SatisfyingValue = 1500 }),
        Task(3, "WinHealthy", new WinWithHealthPercentCondition { SatisfyingValue = 2, HealthPercent = 80 }, limit: 80),
        Task(3, "Pod", new WinPodsOpenCondition { SatisfyingValue = 1 }),
        InRing(3, "Tourney", times: 2),
    ];

    /// <summary>The next multiple of five that takes at least three more wins.</summary>
    private static int NextMilestone(int wins) => (wins + 2) / 5 * 5 + 5;

    /// <param name="number">The number in the text, if it differs from the counted one.</param>
    /// <param name="limit">A second number in the text.</param>
    private static DailyTask Task(int difficulty, string text, Condition condition, IBehaviour? way = null, Condition? appearance = null, int? number = null,
        int? limit = null, bool isGuaranteed = false) => new()
        {
            IsGuaranteed = isGuaranteed,
            TaskText = new() { Key = $"Task.{text}", Parts = [Number(number ?? (condition as IntCondition)?.SatisfyingValue), Number(limit)] },
            Difficult = difficulty,
            CompleteCondition = condition,
            GoToBehaviour = way ?? new OpenTournamentPageBehaviour(),
            AppearanceCondition = appearance,
        };

    /// <summary>A whole cup counts as one, regardless of the rounds won.</summary>
    private static DailyTask InRing(int difficulty, string text, int times, bool isGuaranteed = false) => Task(
        difficulty, text, new GamesPlayedSpecificTournamentCondition { SatisfyingValue = times, TournamentId = "Rudiro Tourney" },
        new OpenRudiroRankedScreenBehaviour(), new RudiroTournamentUnlockCondition(), isGuaranteed: isGuaranteed);

    private static DailyTask Win(string text, WeaponTypeAttribute kind) => Task(
        2, text, new WinsWithWeaponCountCondition { SatisfyingValue = 2, WeaponType = kind },
        appearance: new AndCondition(new ContainEquipmentCondition { EquipmentType = kind }, new NextWeaponCondition { WeaponType = kind }));

    private static DailyTask Upgrade(string text, EquipmentTypeAttribute kind) => Task(
        1, text, new UpgradeEquipmentCondition { SatisfyingValue = 1, ItemType = kind }, Armory,
        new ContainNotUpgradedEquipmentCondition { EquipmentType = kind });

    private static OpenUIScreenBehaviour Page(GameState page) => new() { ScreenId = GameStateHelper.StateToScreenId(page) };

    private static SemiLocalizedString Number(int? number) => new() { Text = $"{number}" };
}
