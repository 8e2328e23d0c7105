using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The daily tasks, and the tutorials of the menu.</summary>
internal static class TaskSheet
{
    /// <summary>Some of them are done.</summary>
    public static readonly Entry Page = new MenuEntry("tasks", GameState.DailyTasks)
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 14);
            var events = services.Get<EventsManager>();
            for (var shot = 0; shot < 5; shot++) events.Fire(new HeadshotMadeEvent(true, null!));
            events.Fire(new RewardedTaskVideoWatchedEvent());
            var manager = services.Get<DailyTasksManager>();
            var done = manager.ActualTasksConfig!.Tasks.FindAll(static task => task.IsClaimable);
            foreach (var task in done.Skip(1)) manager.TryClaimTask(task);
        },
    };

    /// <summary>The tasks have just been unlocked, and a tutorial leads to them.</summary>
    public static readonly Entry Lesson = new MenuEntry("lesson-menu", GameState.MainMenu)
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 11);
            TellOnly(services, "DailyTasks");
        },
        HasLessons = true,
        Then = static _ => { },
        Seconds = 2.2,
    };

    /// <summary>The tutorial has led the player to the first task.</summary>
    public static readonly Entry FirstTask = new MenuEntry("lesson-task", GameState.DailyTasks)
    {
        Prepare = static services => LeagueSheet.Meet(services, wins: 11),
        HasLessons = true,
        Then = static game =>
        {
            foreach (var step in new[] { "DailyTasks.Start", "DailyTasks.0" }) game.Get<TutorialManager>().CompleteTutorialStep(step);
        },
        Seconds = 2.2,
    };

    /// <summary>The tutorial has led the player to the play button of the Ring Cup.</summary>
    public static readonly Entry Ring = new MenuEntry("lesson-ring", GameState.Ranked, "DE")
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 13);
            TellOnly(services, "Ranked Tutorial");
        },
        HasLessons = true,
        Then = static game =>
        {
            foreach (var step in new[] { "Ranked Tutorial.Start", "Ranked Tutorial.0" }) game.Get<TutorialManager>().CompleteTutorialStep(step);
            game.Get<RingTourney>().RequestPage();
        },
        Seconds = 2.2,
    };

    /// <summary>The tutorial after the first money: what it can buy.</summary>
    public static readonly Entry Armory = new MenuEntry("lesson-armory", GameState.MainMenu)
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 1);
            TellOnly(services, "Armory");
        },
        HasLessons = true,
        Then = static _ => { },
        Seconds = 2.2,
    };

    /// <summary>The tutorial of the first upgrade, of the player's bow.</summary>
    public static readonly Entry FirstItem = Upgrade("lesson-item", static _ => { });
    public static readonly Entry FirstUpgrade = Upgrade("lesson-upgrade",
        static game => game.World.GetAll<ArmoryPage>().Single().Worn[EquipmentSlotType.Bow].Object.Require<Button>().PointerClick(default));

    /// <summary>A better bow is available in the armory, and a refund of the old one would pay for it.</summary>
    public static readonly Entry Outgrown = Refund("lesson-outgrown", static _ => { });
    public static readonly Entry LevelRefund = Refund("lesson-refund",
        static game => game.World.GetAll<ArmoryPage>().Single().Worn[EquipmentSlotType.Bow].Object.Require<Button>().PointerClick(default));

    private static MenuEntry Refund(string name, Action<HeadlessGame> then) => new(name, GameState.Armory)
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 20);
            var inventory = services.Get<InventoryManager>();
            var old = inventory.GetEquippedItemByType(EquipmentSlotType.Bow)!;
            while (old.Level < 20) inventory.TryUpgrade(old.Id, force: true);
            inventory.AddItem("GalewingBow_Epic", 1, TransactionPayload.Default);
            TellOnly(services, "LevelRefund");
        },
        HasLessons = true,
        Then = then,
        Seconds = 2.2,
    };

    private static MenuEntry Upgrade(string name, Action<HeadlessGame> then) => new(name, GameState.Armory)
    {
        Prepare = static services =>
        {
            services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular); // unlocks the armory
            services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 300, TransactionPayload.Default);
            TellOnly(services, "FirstUpgrade");
        },
        HasLessons = true,
        Then = then,
        Seconds = 2.2,
    };

    private static void TellOnly(Scope services, string lesson)
    {
        foreach (var other in Lessons.All.Where(other => other.Id != lesson)) services.Get<TutorialManager>().CompleteSequence(other.Id);
    }
}
