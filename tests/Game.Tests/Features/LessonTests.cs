using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class LessonTests
{
    [Theory]
    [InlineData(0, "Go")]
    [InlineData(10, "Claim")]
    public void Lesson_leads_to_the_new_tasks_and_ends_at_the_first_that_can_be_claimed_or_played(int wins, string button)
    {
        using var game = Start(11, "DailyTasks");
        WaitForLesson(game);
        game.Do(() =>
        {
            game.Get<DailyTasksManager>().ValidateTasksConfigCreation();
            for (var win = 0; win < wins; win++) game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        });
        game.Game.Click(game.TabOf(GameState.DailyTasks));
        game.StepUntil(() => game.States.CurrentState is GameState.DailyTasks);
        WaitForLesson(game); // the first task
        var target = game.Game.World.GetAll<Landmark>().Single(static place => place.Name == "DailyTasks.First").Object;
        Assert.Equal(button, target.GetInTree<Label>()!.Text);
        game.Game.Click(target);
        AssertOver(game);
    }

    [Fact]
    public void First_upgrade_is_guided_by_the_hand()
    {
        using var game = Start(1, "FirstUpgrade");
        var inventory = game.Get<InventoryManager>();
        game.Do(() => inventory.AddItem("Money", 100, TransactionPayload.Default));
        game.Game.Click(game.TabOf(GameState.Armory));
        foreach (var place in new[] { "Armory.Item", "Armory.Upgrade" })
        {
            WaitForLesson(game);
            game.Game.Step(30);
            game.Game.Click(game.Game.World.GetAll<Landmark>().Single(mark => mark.Name == place).Object);
            game.Game.Step(2);
        }
        Assert.Equal(2, inventory.GetEquippedItemByType(EquipmentSlotType.Bow)!.Level);
        AssertOver(game, "FirstUpgrade");
    }

    [Fact]
    public void First_chest_for_wins_is_followed_by_the_way_to_its_gear()
    {
        using var game = Start(4, "FirstChest");
        game.Game.Step(60); // the player is in the lobby before it opens
        game.Do(() =>
        {
            game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            game.Get<EventsManager>().Fire(new WinPodOpenedEvent());
        });
        WaitForLesson(game);
        Assert.True(game.Game.Shows("New gear! You'll find it here."));
    }

    [Fact]
    public void Store_is_not_shown_to_a_player_who_has_already_taken_its_free_gift()
    {
        using var game = Start(3, "Store");
        game.Do(() => game.Get<OffersManager>().TryExecuteOffer(game.Get<OfferProviders>().Gift.Offer, TransactionPayload.Default).Forget());
        game.Game.Step(150);
        AssertOver(game, "Store");
    }

    [Fact]
    public void First_better_item_starts_the_lesson_on_upgrades()
    {
        using var game = Start(20, "LevelRefund");
        var inventory = game.Get<InventoryManager>();
        game.Do(() =>
        {
            foreach (var (kind, better) in new[] { (EquipmentSlotType.Bow, "GalewingBow_Epic"), (EquipmentSlotType.Uniform, "SportsUniformRare") })
            {
                var old = inventory.GetEquippedItemByType(kind)!;
                while (old.Level < 20) inventory.TryUpgrade(old.Id, force: true);
                inventory.AddItem(better, 1, TransactionPayload.Default);
            }
        });
        game.Game.Click(game.TabOf(GameState.Armory));
        foreach (var place in new[] { "Armory.Outgrown", "Armory.Refund" })
        {
            WaitForLesson(game);
            game.Game.Step(30);
            game.Game.Click(game.Game.World.GetAll<Landmark>().Single(mark => mark.Name == place).Object);
            game.Game.Step(2);
        }
        Assert.True(game.Game.Shows("Level refund"));
        AssertOver(game, "LevelRefund");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Rarer_item_counts_as_better_only_if_the_refund_makes_it_stronger(int stars, bool isBetter)
    {
        using var game = Start(20, "LevelRefund");
        var inventory = game.Get<InventoryManager>();
        game.Do(() =>
        {
            var old = inventory.GetEquippedItemByType(EquipmentSlotType.Bow)!;
            while (old.Level < 20) inventory.TryUpgrade(old.Id, force: true);
            while (old.Stars < stars) inventory.IncrementStars(old.Id);
            inventory.AddItem("GalewingBow_Epic", 1, TransactionPayload.Default);
        });
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.Pages is ["ArmoryTabView"]);
        Assert.Equal(isBetter, game.Game.World.GetAll<Landmark>().Any(static mark => mark.Name == "Armory.Outgrown"));
    }

    [Fact]
    public void Better_item_that_is_worn_before_the_lesson_begins_is_not_called_outgrown()
    {
        using var game = Start(20, "LevelRefund");
        var inventory = game.Get<InventoryManager>();
        var old = inventory.GetEquippedItemByType(EquipmentSlotType.Bow)!;
        game.Do(() =>
        {
            while (old.Level < 20) inventory.TryUpgrade(old.Id, force: true);
            inventory.AddItem("GalewingBow_Epic", 1, TransactionPayload.Default);
        });
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.Pages is ["ArmoryTabView"]);
        game.Do(() =>
        {
            inventory.UnEquipItem(old.Id);
            inventory.EquipItem("GalewingBow_Epic");
        });
        game.Game.Step(60);
        AssertOver(game, "LevelRefund");
    }

    [Fact]
    public void Lesson_waits_while_a_window_covers_its_target()
    {
        using var game = Start(20, "LevelRefund");
        var inventory = game.Get<InventoryManager>();
        game.Do(() => inventory.AddItem("GalewingBow_Epic", 1, TransactionPayload.Default));
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.Pages is ["ArmoryTabView"]);
        var window = game.Game.World.GetAll<ArmoryPage>().Single().ChosenCard;
        var old = inventory.GetEquippedItemByType(EquipmentSlotType.Bow)!;
        game.Do(() =>
        {
            window.Open(old.Id);
            while (old.Level < 20) inventory.TryUpgrade(old.Id, force: true);
        });
        game.Game.Step(150);
        Assert.False(game.Get<TutorialManager>().IsAnySequenceActive);
        game.Do(window.Close);
        WaitForLesson(game);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Ring_Cup_lesson_leads_into_a_cup_unless_disabled(bool isLed)
    {
        using var game = Start(13, "Ranked Tutorial");
        game.Get<RemoteConfigsManager>().Change<RudiroRemoteConfig>(config => config with { ForceEnterBattleStep = isLed });
        WaitForLesson(game);
        game.Game.Click(game.TabOf(GameState.Ranked));
        game.StepUntil(() => game.Pages is ["RankedTabView"]);
        WaitForLesson(game);
        game.Game.Click(game.Game.World.GetAll<RingCard>().Single().Object);
        if (isLed) WaitForLesson(game);
        Assert.Equal(isLed, game.Get<TutorialManager>().IsAnySequenceActive);
        if (isLed) game.Game.Click(game.Game.World.GetAll<Landmark>().Single(static place => place.Name == "Ranked.Enter").Object);
        AssertOver(game, "Ranked Tutorial");
        Assert.Equal(isLed, game.Get<RankedManager>().MatchIsRunning);
    }

    [Fact]
    public void Lesson_is_skipped_if_the_player_was_there_before()
    {
        using var game = Start(1, "FirstUpgrade");
        game.Do(() => game.Get<InventoryManager>().AddItem("Money", 100, TransactionPayload.Default));
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.Pages is ["ArmoryTabView"]);
        game.Game.Step(5);
        game.Game.Click(game.Game.World.GetAll<Landmark>().Single(static mark => mark.Name == "Armory.Item").Object);
        game.Game.Step(90);
        AssertOver(game, "FirstUpgrade");
    }

    [Fact]
    public void Lesson_ends_when_the_player_does_something_else()
    {
        using var game = Start(11, "DailyTasks");
        WaitForLesson(game);
        game.Game.Click("DUEL!");
        AssertOver(game);
        game.StepUntil(() => game.States.CurrentState is GameState.Match);
        Assert.Equal(GameState.Match, game.States.CurrentState);
    }

    [Fact]
    public void Escape_first_ends_the_lesson_and_then_leaves_the_page()
    {
        using var game = Start(11, "DailyTasks");
        WaitForLesson(game);
        game.Game.Click(game.TabOf(GameState.DailyTasks));
        game.StepUntil(() => game.States.CurrentState is GameState.DailyTasks);
        WaitForLesson(game);
        foreach (var page in new[] { GameState.DailyTasks, GameState.MainMenu })
        {
            game.Game.Host.Keyboard.Press(Key.Escape);
            game.Game.Step(30);
            AssertOver(game);
            Assert.Equal(page, game.States.CurrentState);
        }
    }

    [Fact]
    public void Lesson_ends_when_the_player_returns_to_the_lobby()
    {
        using var game = Start(11, "DailyTasks");
        WaitForLesson(game);
        game.Game.Click(game.TabOf(GameState.DailyTasks));
        game.Do(() => game.States.SetState(GameState.MainMenu)); // faster than the lesson
        game.StepUntil(() => game.Get<SchedulerSystem>().IsInIdle(true));
        AssertOver(game);
    }

    [Fact]
    public void Locked_store_names_the_required_wins_and_unlocks_with_them()
    {
        using MenuGame game = new(2, isTaught: false);
        game.Game.Click(game.TabOf(GameState.Store));
        Assert.True(game.Game.Shows("Opens after 3 wins"));
        Assert.Equal(GameState.MainMenu, game.States.CurrentState);
        game.Do(() => game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
        game.Do(() => game.States.SetState(GameState.Match));
        game.Game.Step(60);
        game.Do(() => game.States.SetState(GameState.MainMenu));
        game.StepUntil(() => game.States.IsMainMenuReady);
        game.Game.Click(game.TabOf(GameState.Store));
        game.StepUntil(() => game.States.CurrentState is GameState.Store);
        Assert.Equal(GameState.Store, game.States.CurrentState);
    }

    /// <summary>A player who has completed no tutorial yet.</summary>
    private static MenuGame Start(int wins, string lesson)
    {
        MenuGame game = new(wins, isTaught: false);
        foreach (var other in Lessons.All.Where(other => other.Id != lesson)) game.Do(() => game.Get<TutorialManager>().CompleteSequence(other.Id));
        return game;
    }

    private static void WaitForLesson(MenuGame game)
    {
        game.StepUntil(() => game.Game.World.GetAll<MenuLesson>().Count == 1);
        Assert.Single(game.Game.World.GetAll<MenuLesson>());
        Assert.False(game.Get<SchedulerSystem>().IsInIdle(false)); // nothing else is shown meanwhile
    }

    private static void AssertOver(MenuGame game, string lesson = "DailyTasks")
    {
        game.Game.Step(5);
        Assert.Empty(game.Game.World.GetAll<MenuLesson>());
        Assert.Equal((false, true), (game.Get<TutorialManager>().IsAnySequenceActive, game.Get<TutorialManager>().IsSequenceComplete(lesson)));
        Assert.Empty(game.Game.Errors);
    }
}
