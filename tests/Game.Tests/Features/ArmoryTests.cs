using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Store;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Menu;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class ArmoryTests
{
    private const string Bow = "RamhornBowRare";

    [Fact]
    public void Upgrade_costs_money_and_a_shortage_leads_to_more_money()
    {
        using var game = Enter(money: 100);
        for (var visit = 0; visit < 20; visit++) // a tap must count once, even after many visits
        {
            game.Game.Click(game.TabOf(visit % 2 == 0 ? GameState.MainMenu : GameState.Armory));
            game.Game.Step(30);
        }
        var bow = game.Get<InventoryManager>().GetEquippedItemByType(EquipmentSlotType.Bow)!;
        var page = game.Game.World.GetAll<ArmoryPage>().Single();
        var power = page.Worn[EquipmentSlotType.Bow].Look!.Power;
        var price = game.Get<InventoryManager>().GetItemUpgradePrice(bow.Id);
        var size = page.Worn[EquipmentSlotType.Bow].Transform.Scale;
        Click(game, page.Worn[EquipmentSlotType.Bow].Object);
        Click(game, "Upgrade");
        Assert.Equal((2, 100 - price), (bow.Level, Money(game)));
        Assert.True(page.Worn[EquipmentSlotType.Bow].Look!.Power > power);
        Assert.Equal(2, page.Worn[EquipmentSlotType.Bow].Look!.Level);
        Assert.Equal(size, page.Worn[EquipmentSlotType.Bow].Transform.Scale); // also after the press

        Click(game, "Upgrade");
        Assert.Equal((2, 100 - price), (bow.Level, Money(game)));
        Assert.Single(game.Game.World.GetAll<GetMorePopupController>());
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Shortage_is_only_a_message_where_its_popup_is_switched_off()
    {
        using var game = Enter(money: 0);
        game.Get<RemoteConfigsManager>().Change<GetMorePopupABRemoteConfig>(static config => config with { IsEnabled = false });
        Click(game, game.Game.World.GetAll<ArmoryPage>().Single().Worn[EquipmentSlotType.Bow].Object);
        Click(game, "Upgrade");
        Assert.True(game.Game.Shows("Not enough money"));
        Assert.Equal(GameState.Armory, game.States.CurrentState);
    }

    [Fact]
    public void Star_tab_is_marked_once_gems_suffice_as_well()
    {
        using var game = Enter(money: 0, (Bow, 1000));
        game.Get<RemoteConfigsManager>().Change<ItemsRemoteConfig>(static config => config with { IsGemCostEnabled = true });
        game.Do(() => game.Get<InventoryManager>().GemsWallet.Set(0));
        Click(game, OnShelf(game, Bow));
        var mark = game.Game.World.GetAll<ChosenCard>().Single().Window.StarTab.Mark;
        Assert.False(mark.Active);
        game.Do(() => game.Get<InventoryManager>().AddItem("Gems", 1000, TransactionPayload.Default));
        game.Game.Step(2);
        Assert.True(mark.Active);
    }

    [Fact]
    public void Pending_weapon_announcement_survives_a_restart()
    {
        using ReturningPlayer player = new();
        using (var game = player.Start())
        {
            game.Loop.Enter(() => game.Get<InventoryManager>().AddItem("LifeguardSpear", 1, TransactionPayload.Default));
            game.Quit();
        }
        using var next = player.Start();
        next.Step();
        Assert.True(next.Get<SchedulerSystem>().HasScheduled("Unlock_Spear"));
    }

    [Fact]
    public void First_spear_is_announced_once()
    {
        using MenuGame game = new(wins: 0, isTaught: false);
        game.Do(() => // completes all tutorials except the last
        {
            foreach (var lesson in game.Get<TutorialConfig>().TutorialSequences.SkipLast(1)) game.Get<TutorialManager>().CompleteSequence(lesson.Id);
        });
        Give("LifeguardSpear");
        game.StepUntil(() => game.Game.World.GetAll<UnlockScreen>().Count == 1);
        game.Game.Step(30);
        Assert.True(game.Game.Shows("Rescue Spear"));
        Click(game, "Continue");
        Give("LightweightSpearRare");
        game.Game.Step(120);
        Assert.Empty(game.Game.World.GetAll<UnlockScreen>());
        Assert.Empty(game.Game.Errors);

        void Give(string id) => game.Do(() => game.Get<InventoryManager>().AddItem(id, 1, TransactionPayload.Default));
    }

    [Fact]
    public void Equipped_item_is_swapped_with_the_worn_one()
    {
        using var game = Enter(money: 0, (Bow, 1));
        var inventory = game.Get<InventoryManager>();
        var before = inventory.GetEquippedItemIdByType(EquipmentSlotType.Bow);
        Click(game, OnShelf(game, Bow));
        Click(game, "Equip");
        Assert.Equal(Bow, inventory.GetEquippedItemIdByType(EquipmentSlotType.Bow));
        Assert.Single(inventory.GetItems(), static item => item.IsEquipped && item.SlotType is EquipmentSlotType.Bow);
        Assert.Equal(Bow, game.Game.World.GetAll<ArmoryPage>().Single().Worn[EquipmentSlotType.Bow].Look!.ItemId);
        Assert.NotNull(OnShelf(game, before));
        Assert.False(game.Game.Shows("Upgrade")); // the window has gone
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void New_items_are_marked_until_they_were_seen()
    {
        using ReturningPlayer player = new();
        using (MenuGame yesterday = new(player.Saves))
        {
            yesterday.Do(() => yesterday.Get<InventoryManager>().AddItem(Bow, 1, TransactionPayload.Default));
            yesterday.Game.Step(60);
        }
        using var game = Enter(new(player.Saves), money: 0, (Bow, 1));
        Assert.True(OnShelf(game, Bow).Require<GearCard>().Look!.IsNew);
        foreach (var page in new[] { GameState.MainMenu, GameState.Armory })
        {
            game.Game.Click(game.TabOf(page));
            game.Game.Step(60);
        }
        Assert.False(OnShelf(game, Bow).Require<GearCard>().Look!.IsNew);
    }

    [Fact]
    public void Cards_never_show_the_picture_of_another_item_while_scrolling()
    {
        using MenuGame game = new(wins: 20);
        Give(game, game.Get<IllegalItemSafeguard>().Allowed);
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.Game.World.GetAll<ArmoryPage>().Count == 1);
        var page = game.Game.World.GetAll<ArmoryPage>().Single();
        Dictionary<string, Picture> seen = [];
        for (var frame = 0; frame < 120; frame++)
        {
            game.Do(() => page.List.Progress = new(0, frame % 5 / 4f));
            if (frame == 20) game.Do(() => game.Get<InventoryManager>().AddItem(Bow, 1, TransactionPayload.Default)); // changes the shelf during the animation
            game.Game.Step();
            foreach (var card in page.Object.GetAllInTree<GearCard>())
            {
                if (card.Look is null) Assert.False(card.News!.Active || card.Mark!.Active || card.Stars.Active);
                else if (!seen.TryAdd(card.Look.ItemId, card.Icon.Picture!)) Assert.Same(seen[card.Look.ItemId], card.Icon.Picture);
            }
        }
        Assert.True(seen.Count >= 30);
        game.Game.Play(async () =>
        {
            foreach (var (id, picture) in seen) Assert.Same(await game.Get<ItemPictureArt>().Load(id), picture);
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Stat_bars_are_relative_to_the_best_item_of_the_slot()
    {
        using MenuGame game = new(wins: 20);
        var (forecast, inventory) = (game.Get<GearForecast>(), game.Get<InventoryManager>());
        using var anything = game.Get<IllegalItemSafeguard>().Suppress(); // also items that are not in play
        Give(game, game.Get<ItemsManager>().GetItems().Where(static item => item.SlotType != EquipmentSlotType.Unset).Select(static item => item.Id));
        foreach (var kind in inventory.GetItems().GroupBy(static item => item.SlotType))
        {
            var bars = kind.SelectMany(item => forecast.OfNextLevel(item).Stats).GroupBy(static stat => stat.Name);
            Assert.All(bars, static stats => Assert.True(Assert.Single(stats.Select(static stat => stat.Best).Distinct()) >= stats.Max(static stat => stat.Most)));
        }
    }

    [Fact]
    public void Card_shows_the_item_requested_last()
    {
        using var game = Enter(money: 0);
        var card = game.Game.World.GetAll<ArmoryPage>().Single().Worn[EquipmentSlotType.Bow];
        game.Do(() =>
        {
            foreach (var id in new[] { "GalewingBow_Epic", Bow, "LifeguardBow" }) card.Show(id).Forget(); // the last one is loaded already, the others are not
        });
        game.Game.Step(60);
        Assert.Equal("LifeguardBow", card.Look!.ItemId);
    }

    [Fact]
    public void Cards_buy_a_star()
    {
        using var game = Enter(money: 0, (Bow, 8));
        game.Get<RemoteConfigsManager>().Change<FtueVisualPolishRemoteConfig>(static config => config with { IsEnabled = true });
        Click(game, OnShelf(game, Bow));
        Click(game, "Stars");
        game.Game.Click(game.Game.World.GetAll<Label>().Single(static label => label.Text == "Upgrade").Object);
        game.Game.Step(8);
        var item = game.Get<InventoryManager>().GetItem(Bow)!;
        Assert.Equal((1, 3), (item.Stars, item.Amount));
        Assert.True(game.Game.World.GetAll<ChosenCard>().Single().Window.Power.Transform.Scale.X > 1.1f); // the power has grown
        game.Game.Step(60);

        List<HapticsAction> felt = [];
        game.Get<HapticsManager>().Played += felt.Add;
        Click(game, "Upgrade");
        Assert.True(game.Game.Shows("Not enough cards"));
        Assert.Contains(HapticsAction.UITapBlocked, felt);
        Assert.Equal((1, 3), (item.Stars, item.Amount));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Stars_and_levels_alternate_when_stars_limit_the_level()
    {
        using var game = Enter(money: 0, (Bow, 11));
        var inventory = game.Get<InventoryManager>();
        game.Get<RemoteConfigsManager>().Change<GlobalItemConfig>(static config => config with { IsLevelCapByStarsEnabled = true });
        Click(game, OnShelf(game, Bow));
        Assert.True(game.Game.Shows("LEVEL 1/20"));
        Assert.False(game.Game.Shows("Stars"));
        game.Do(() => { while (inventory.TryUpgrade(Bow, force: true)) { } });
        game.Game.Step(2);
        Assert.True(game.Game.Shows("RANK 0/5"));
        Click(game, "Upgrade");
        game.Game.Step(120);
        Assert.True(game.Game.Shows("LEVEL 20/40"));
    }

    [Fact]
    public void Levels_can_be_refunded_from_level_20_on()
    {
        using var game = Enter(money: 0, (Bow, 1));
        var item = game.Get<InventoryManager>().GetItem(Bow)!;
        Click(game, OnShelf(game, Bow));
        var window = game.Game.World.GetAll<ChosenCard>().Single();
        Click(game, window.Window.RefundButton.Object);
        Assert.True(game.Game.Shows("Available from level 20"));

        game.Do(() => { while (item.Level < 20) game.Get<InventoryManager>().TryUpgrade(Bow, force: true); });
        Click(game, window.Window.RefundButton.Object);
        game.Game.Host.Keyboard.Press(Key.Escape);
        game.Game.Step(30);
        Assert.Equal((true, false, 20), (window.IsRunning, window.RefundPopup.IsRunning, item.Level)); // cancelled by the player

        Click(game, window.Window.RefundButton.Object);
        var promised = int.Parse(window.RefundPopup.Amount.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
        Click(game, window.RefundPopup.Confirm.Object);
        Assert.Equal((1, promised), (item.Level, Money(game)));
        Assert.True(promised > 1000);
        game.Game.Host.Keyboard.Press(Key.Escape);
        game.Game.Step(30);
        Assert.Equal((false, GameState.Armory), (window.IsRunning, game.States.CurrentState));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Served_compact_layout_leaves_room_for_the_item_list()
    {
        using ReturningPlayer player = new();
        player.Serve("FtueLobbyRemoteConfig", "{IsEnabled:true,InventorySlotSpacing:60,InventoryPanelGap:5000,InventoryEmptyImageScale:2}");
        using MenuGame game = new(0, services => services.Add(new SettingsFolders(player.Settings)));
        game.Game.Click(game.TabOf(GameState.Armory));
        game.Game.Step(30);
        var page = game.Game.World.GetAll<ArmoryPage>().Single();
        var (glasses, uniform) = (SlotOf(EquipmentSlotType.Glasses), SlotOf(EquipmentSlotType.Uniform));
        Assert.Equal(60, uniform.Position.Y - glasses.Position.Y - uniform.Size.Y, 0.01);
        Assert.Equal(game.Get<Canvas>().Size.Y / 4, page.List.Object.Parent!.Require<Placement>().Size.Y, 1.0);

        Assert.Equal((260, true), (page.Shelf.Empty!.Require<Placement>().Size.X, page.Shelf.Empty!.Active));
        game.Do(() => game.Get<InventoryManager>().AddItem(Bow, 1, TransactionPayload.Default));
        game.Game.Step(5);
        Assert.False(page.Shelf.Empty!.Active);
        Assert.Empty(game.Game.Errors);

        Placement SlotOf(EquipmentSlotType kind) => page.Worn[kind].Object.Parent!.Require<Placement>();
    }

    [Fact]
    public void Player_can_change_the_name_but_not_to_an_empty_one()
    {
        using var game = Enter(money: 0);
        var field = game.Game.World.GetAll<ArmoryPage>().Single().PlayerName;
        Write("  Robin ");
        Assert.Equal(("Robin", "Robin"), (game.Get<GameplayManager>().PlayerName, field.Text));
        Assert.True(game.Game.Shows("Robin")); // in the header
        Write("   ");
        Assert.Equal(("Robin", "Robin"), (game.Get<GameplayManager>().PlayerName, field.Text));

        void Write(string name) => game.Do(() =>
        {
            field.Begin();
            field.Text = name;
            field.End();
        });
    }

    private static MenuGame Enter(int money, params ReadOnlySpan<(string Id, int Cards)> gear)
    {
        return Enter(new(wins: 20), money, gear);
    }

    private static MenuGame Enter(MenuGame game, int money, params ReadOnlySpan<(string Id, int Cards)> gear)
    {
        var inventory = game.Get<InventoryManager>();
        foreach (var (id, cards) in gear) game.Do(() => inventory.AddItem(id, cards, TransactionPayload.Default));
        game.Do(() => inventory.MoneyWallet.TryRemove((int)inventory.MoneyWallet.Balance, TransactionPayload.Default));
        game.Do(() => inventory.AddItem(Constants.Currencies.Money, money, TransactionPayload.Default));
        game.Game.Click(game.TabOf(GameState.Armory));
        game.StepUntil(() => game.States.CurrentState is GameState.Armory);
        game.Game.Step(30);
        return game;
    }

    private static void Give(MenuGame game, IEnumerable<string> gear) => game.Do(() =>
    {
        foreach (var id in gear) game.Get<InventoryManager>().AddItem(id, 1, TransactionPayload.Default);
    });

    private static long Money(MenuGame game) => game.Get<InventoryManager>().MoneyWallet.Balance;

    private static SceneObject OnShelf(MenuGame game, string id) =>
        game.Game.World.GetAll<ArmoryPage>().Single().Shelf.Object.Children.Single(card => card.Require<GearCard>().Look!.ItemId == id);

    private static void Click(MenuGame game, string text) => Click(game, game.Game.World.GetAll<Label>().Single(label => label.Text == text).Object);

    private static void Click(MenuGame game, SceneObject target)
    {
        game.Game.Click(target);
        game.Game.Step(20);
    }
}
